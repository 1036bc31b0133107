namespace Hotfix;

/// <summary>A pool as the server describes it.</summary>
public sealed class PoolConfig
{
    public int id;
    public List<DialogItemConfig>? dialogs;
}

public sealed class DialogItemConfig
{
    public int id;
    public int weight;
    public List<int>? filters;
}

/// <summary>Dialogs of which one is drawn by weight, among those that fit the player at that moment.</summary>
public sealed class DialogPool(PoolConfig config)
{
    readonly List<DialogItemConfig> dialogs = config.dialogs ?? [];

    /// <summary>The drawn dialog's id, or <see cref="DialogId.EMPTY"/>.</summary>
    public int GetDialog(DialogArgs dialogArgs)
    {
        var candidates = dialogs.FindAll(dialog => Fits(dialog, dialogArgs));
        if (candidates.Count == 0)
            return DialogId.EMPTY;
        var weights = candidates.ConvertAll(dialog => dialog.weight);
        return candidates[GameUtils.RandomSelect(weights, GameUtils.SumList(weights))].id;
    }

    static bool Fits(DialogItemConfig dialog, DialogArgs dialogArgs) =>
        DialogInfoFactory.GetInfo(dialog.id) != null
        && (dialog.filters?.TrueForAll(filter => DialogFilter.CheckValid(filter, dialogArgs)) ?? true);
}
