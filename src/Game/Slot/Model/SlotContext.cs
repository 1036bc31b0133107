/*
 * Declares an empty type, without state or behaviour of its own.
 */
namespace Hotfix.Slot;

public class SlotContext;
