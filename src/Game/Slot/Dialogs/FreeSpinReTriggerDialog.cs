/*
 * Works as FreeSpinBeginDialog does, with its default button and label paths.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

public class FreeSpinReTriggerDialog(Node node) : FreeSpinBeginDialog(node);
