/*
 * Passes SLOTS to its base and answers false for every machine id.
 */
namespace Hotfix.Slot;

public class FeatureSlot(Client client) : FeatureBase(FeatureType.SLOTS, client)
{
    public int subjectId;
    public bool HasMachine(int id) => false;
}
