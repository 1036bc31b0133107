/*
 * Builds the pages of the Hot Day dialog from server entries and wires their buttons. Create picks
 * a template by entry type, copies it under the parent and wraps the copy in the matching page
 * class. The page classes differ mainly in the jump they hand to BindJump, which restores the
 * screen's orientation, closes the open dialogs and then runs the jump. HotDayItemDealFirst has no
 * jump: it hosts an offer board and closes the dialog once that is bought.
 */
using Hotfix.Slot;
using Parlune.Engine;

namespace Hotfix;

/// <summary>A page of the Hot Day dialog. It leads to one other place of the game.</summary>
public abstract class HotDayItemBase(Node node) : UIView(node)
{
    /// <summary>Copies the entry's template into the parent; null when there is no such template.</summary>
    public static HotDayItemBase? Create(HotDayEntryVO entry, Node templates, Node parent)
    {
        // Only VIP and shop entries use this name; the others have a fixed one or, for a machine,
        // one built from its id.
        string resource = entry.resources.FirstOrDefault("");
        return entry.entryType switch
        {
            FeatureBillboardEntryType.VIP => Page(resource, node => new HotDayItemVip(node)),
            FeatureBillboardEntryType.SLOTS =>
                Page($"Slot_{entry.jumpParam1}", node => new HotDayItemSlot(node, int.Parse(entry.jumpParam1))),
            FeatureBillboardEntryType.MAIN_SHOP => Page(resource, node => new HotDayItemShop(node)),
            FeatureBillboardEntryType.PIGGY_BANK => Page("Piggy", node => new HotDayItemPiggy(node)),
            FeatureBillboardEntryType.BIND_EMAIL => Page("Email", node => new HotDayItemEmail(node)),
            FeatureBillboardEntryType.BIND_FACEBOOK => Page("Facebook", node => new HotDayItemFacebook(node)),
            FeatureBillboardEntryType.QUEST => Page("Quest", node => new HotDayItemQuest(node)),
            FeatureBillboardEntryType.DEAL_FIRST => Page("DealFirst", node => new HotDayItemDealFirst(node)),
            _ => null,
        };

        // For a machine with jumpParam1 "12" the name is "Slot_12" and the template
        // "HotDayItem_Slot_12". make runs only after the template is found, so an id without a
        // template is not parsed.
        HotDayItemBase? Page(string name, Func<Node, HotDayItemBase> make)
        {
            if (templates.Find($"HotDayItem_{name}")?.Copy(parent) is not { } page)
                return null;
            page.Active = true;
            return make(page);
        }
    }

    /// <summary>
    /// The jump runs last, inside the orientation callback: run earlier, a dialog it opens would be
    /// closed by CloseAllDialog, and a jump that reads IsPortrait could still see the turned
    /// screen.
    /// </summary>
    protected Button BindJump(Action jump, string path = "JumpBtn") => BindClick(path, () =>
    {
        SoundManager.PlaySlotClickSound();
        // Hot Day may stand on the quest's map, which has turned a portrait machine's screen.
        Client.ViewCtrl.RestoreSceneOrientation(() =>
        {
            DialogManager.CloseAllDialog(announce: true);
            jump();
        });
    });
}

public sealed class HotDayItemVip(Node node) : HotDayItemBase(node)
{
    public override void BindingViewVariable() =>
        BindJump(static () => DialogManager.ShowDialog<VipDetailDialog>(Client.ViewCtrl.IsPortrait ? "Vip_DetailV" : "Vip_Detail"));
}

public sealed class HotDayItemSlot(Node node, int subjectId) : HotDayItemBase(node)
{
    public override void BindingViewVariable() => BindJump(() =>
    {
        // In the right machine already, the jump does no more than close the dialogs. subjectId is
        // read only while a machine is on screen.
        if (!Client.ViewCtrl.InSlotSceneView() || Client.Slot.subjectId != subjectId)
            Client.Slot.EnterRoom(subjectId, (int)FeatureSlotEnterType.UNDEFINED, -1);
    });
}

public sealed class HotDayItemShop(Node node) : HotDayItemBase(node)
{
    public override void BindingViewVariable() => BindJump(MainShopDialog.Open);
}

public sealed class HotDayItemPiggy(Node node) : HotDayItemBase(node)
{
    /// <summary>
    /// Interactable is set once, when the page is bound; it does not follow later changes of the
    /// bank.
    /// </summary>
    public override void BindingViewVariable() => BindJump(static () => Piggy.Open("Hotday")).Interactable = Piggy.Bank != null;
}

public sealed class HotDayItemEmail(Node node) : HotDayItemBase(node)
{
    public override void BindingViewVariable() => BindJump(RemindBindEmailDialog.Open).Interactable = !Client.Player.HaveBindEmail;
}

public sealed class HotDayItemFacebook(Node node) : HotDayItemBase(node)
{
    public override void BindingViewVariable() =>
        BindJump(static () => EventBus.Dispatch(new EventBindingFaceBook()), "RemindBindFackbookDialog/ConnectBtn")
            .Interactable = !Client.Player.HaveBindFackbook;
}

public sealed class HotDayItemQuest(Node node) : HotDayItemBase(node)
{
    public override void BindingViewVariable() => BindJump(static () => Client.Quest?.PopupMainUIDialog(QuestMapTrigger.EntranceClick));
}

public sealed class HotDayItemDealFirst(Node node) : HotDayItemBase(node)
{
    public override void BindingViewVariable() =>
        AddChildView(new OneTimeOfferBoard(Get("OnetimeOfferView/UI"))).Bought = DialogManager.CloseDialog<HotDayDialog>;
}
