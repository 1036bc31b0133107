namespace Hotfix.Slot;

/// <summary>The step for a machine's own feature; the base does nothing.</summary>
public class SpecialGameLogicHandler(ISlotLogicContext context) : LogicHandler(context);
