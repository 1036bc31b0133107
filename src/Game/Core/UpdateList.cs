namespace Hotfix;

/// <summary>
/// Calls its members in the order in which they joined. One that joins during a pass still takes part in it; when one
/// leaves during a pass, the next may miss that pass.
/// </summary>
sealed class UpdateList<T>(Action<T> update) where T : class
{
    readonly List<T> members = [];

    public void Add(T member)
    {
        if (!members.Contains(member))
            members.Add(member);
    }

    public void Remove(T member) => members.Remove(member);

    public void Clear() => members.Clear();

    public void Run()
    {
        for (int i = 0; i < members.Count; i++)
        {
            try
            {
                update(members[i]);
            }
            catch (Exception exception)
            {
                // One that fails must not stop the others.
                GameDebugLog.LogError(exception.ToString());
            }
        }
    }
}
