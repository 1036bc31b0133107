/*
 * Builds one row per option by copying a template row, then reports the chosen option and closes.
 * BindingViewVariable must run before OnViewReady, which lays out the rows from the nodes it
 * found.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

public sealed record SelectOption(string itemDescription, object? itemData);

public sealed record SelectDialogArgument(List<SelectOption>? selectOptions, Action<SelectOption>? onSelectItemAction);

/// <summary>A list of options to choose one from.</summary>
public sealed class SelectDialog(string address) : BaseDialog(address)
{
    Layout scrollAreaRectTransform = null!;
    Node selectItemTemplate = null!;
    SelectDialogArgument? selectDialogArgument;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        scrollAreaRectTransform = Get("ScrollView/Viewport/Content").Layout!;
        selectItemTemplate = Get("ScrollView/Viewport/Content/SelectItem");
    }

    public override void OnViewReady()
    {
        selectDialogArgument = GetArgument<SelectDialogArgument>();
        if (selectDialogArgument?.selectOptions is not { Count: > 0 } options)
            return;
        float rowHeight = selectItemTemplate.Layout!.Height;
        scrollAreaRectTransform.Height = rowHeight * options.Count;
        for (int i = 0; i < options.Count; i++)
        {
            // Each handler needs its own copy: the loop's i is shared, and would equal
            // options.Count by the time of a click.
            int index = i;
            var row = selectItemTemplate.Copy(selectItemTemplate.Parent);
            // Offsets are half a row more than whole rows: with a height of 100, rows sit at -50,
            // -150, -250.
            row.Layout!.Anchored = new Vector2(0, -rowHeight * (i + .5f));
            row.Need<Label>("ItemDesc").Text = options[i].itemDescription;
            row.Need<Button>("SelectButton").Clicked = () => OnSelectItem(index);
        }
        // Hidden only after the loop, so that rows are copied from the template as it was.
        selectItemTemplate.Active = false;
    }

    void OnSelectItem(int index)
    {
        // The callback runs before the dialog closes.
        selectDialogArgument!.onSelectItemAction?.Invoke(selectDialogArgument.selectOptions![index]);
        OnCloseClicked();
    }
}
