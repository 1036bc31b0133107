/*
 * Keeps the current subject id on top of its base.
 */
namespace Hotfix.Slot;

public class FeatureSlot(Client client) : FeatureBase(client)
{
    public int subjectId;
}
