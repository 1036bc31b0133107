namespace Hotfix.Slot;

/// <summary>The place of a machine's own feature; on its own it does nothing.</summary>
public class SpecialGameLogicHandler(ISlotLogicContext context) : LogicHandler(context);
