namespace Hotfix.Slot;

public static class CellLists
{
    /// <summary>The first item in a cell. Reels ask while they spin, when the closure of a <c>Find</c> would be garbage.</summary>
    public static T? At<T>(this List<T>? items, int col, int row, Func<T, (int Col, int Row)> cellOf) where T : class
    {
        for (int i = 0; i < items?.Count; i++)
        {
            if (cellOf(items[i]) == (col, row))
                return items[i];
        }
        return null;
    }
}
