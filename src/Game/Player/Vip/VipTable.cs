/*
 * Fills the VIP table by copying template nodes that the layout provides. Build writes the row
 * names into the left bar and one cell per level and row into the content. Mark shifts the two
 * column marks to the player's level. The rows array drives both parts, so names and cells share
 * one index, and a new entry also raises the height.
 */
using System.Globalization;
using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>Builds the cells of the VIP table: a column for each level, a row for each benefit.</summary>
sealed class VipTable(Node content, Node leftHead, FeatureVip vip)
{
    const int ItemHeight = 55;

    /// <summary>
    /// An entry without a function is the gift row, which shows an icon instead of a multiple.
    /// </summary>
    static readonly (string Name, Func<VipLevelConfig, double>? Multiple)[] rows =
    [
        ("Coin Packages", static level => level.coinPackagesMultiple),
        ("Level Up Bonus", static level => level.levelUpCoinsMultiple),
        ("Daily Wheel", static level => level.dailyWheelMultiple),
        ("Razoro Dadov", static level => level.wonderSlotsMultiple),
        ("Luxury Slots", static level => level.luxurySlotsMultiple),
        ("Status Points", static level => level.statusPointsMultiple),
        ("Piggy Bank", static level => level.piggyBankMultiple),
        ("Fan Page", static level => level.rewardKeyMultiple),
        ("Vip Gift", null),
    ];

    readonly float itemWidth = content.Need("Template").AddLayout().Width;

    static int Height => rows.Length * ItemHeight;

    public void Build()
    {
        CreateLeftBar();
        CreateVipTableContent();
    }

    /// <summary>Puts the marks of the player's column in their places.</summary>
    public void Mark(Node headBar, Node highLight)
    {
        Place(headBar, "ActiveLevelHeadBg");
        Place(highLight, "ActiveLevelHighLight");
    }

    void Place(Node bar, string mark)
    {
        // Level 1 stays at 0; with columns 200 wide, level 3 moves to 400. A bar without the mark
        // is left alone.
        if (bar.Find(mark)?.AddLayout() is { } layout)
            layout.Anchored = layout.Anchored with { X = (vip.vipLevel - 1) * itemWidth };
    }

    void CreateLeftBar()
    {
        leftHead.AddLayout().Height = Height;
        var template = leftHead.Need("Template");
        for (int row = 0; row < rows.Length; row++)
        {
            var name = Put(template, leftHead, new Vector2(0, MiddleOf(row)));
            name.Need<Label>("Text").Text = rows[row].Name;
            // Hides one of the two backgrounds: odd rows keep Bg1, even rows Bg2, the same stripes
            // as in the cells.
            name.Need(row % 2 == 1 ? "Bg2" : "Bg1").Active = false;
        }
        // Hidden only now that the copies are made, so the pattern itself does not show as a row.
        template.Active = false;
    }

    void CreateVipTableContent()
    {
        float width = vip.VipLevelCount * itemWidth;
        content.AddLayout().Size = new Vector2(width, Height);
        var template = content.Need("Template");
        // Without a level list the count is 0 and the loop does not run, so the list is not null
        // inside it.
        for (int column = 0; column < vip.VipLevelCount; column++)
        {
            var level = vip.vipLevelConfigList![column];
            // Columns count from 0 and levels from 1, so the list has to be in level order.
            string look = column + 1 == vip.vipLevel ? "Active" : "Inactive";
            for (int row = 0; row < rows.Length; row++)
            {
                // Places are relative to the content's middle: nine columns of 200 run from -800
                // to 800.
                var middle = new Vector2((column + .5f) * itemWidth - width / 2, MiddleOf(row));
                Put(template.Need($"Item{look}Bg{(row % 2 == 1 ? 1 : 2)}"), content, middle);
                // A multiple of 1.5 becomes "x1.5". In the gift row the text is null, and gift
                // chips of 1 or more give the check icon.
                if (GetVipItemContentValueText(level, row) is { } text)
                    Put(template.Need("Text"), content, middle).Get<Label>()!.Text = text;
                else
                    Put(template.Need(level.vipGiftChips >= 1 ? "CheckIcon" : "UnCheckIcon"), content, middle);
            }
        }
        template.Active = false;
    }

    /// <summary>Null for the row that has a mark instead.</summary>
    static string? GetVipItemContentValueText(VipLevelConfig level, int row) =>
        rows[row].Multiple is { } multiple ? "x" + multiple(level).ToString(CultureInfo.InvariantCulture) : null;

    /// <summary>
    /// Nine rows make a height of 495, so row 0 lies at 220 and row 8 at -220. The float divisor
    /// keeps the half.
    /// </summary>
    static float MiddleOf(int row) => Height / 2f - (row + .5f) * ItemHeight;

    static Node Put(Node template, Node parent, Vector2 place)
    {
        var copy = template.Copy(parent);
        copy.Active = true;
        copy.AddLayout().Anchored = place;
        return copy;
    }
}
