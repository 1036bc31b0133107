using Parlune.Shell;

namespace Hotfix;

/// <summary>Calls its members in the order in which they joined; they may come and go meanwhile.</summary>
sealed class UpdateList<T>(Action<T> update)
{
    readonly List<T> members = [];
    int next;

    public void Add(T member)
    {
        if (!members.Contains(member))
            members.Add(member);
    }

    public void Remove(T member)
    {
        int at = members.IndexOf(member);
        if (at < 0)
            return;
        members.RemoveAt(at);
        if (at < next)
            next--;
    }

    public void Clear() => members.Clear();

    public void Run()
    {
        for (next = 0; next < members.Count;)
        {
            var member = members[next++];
            try
            {
                update(member);
            }
            catch (Exception exception)
            {
                // One that fails must not stop the others.
                Launch.Stage.Log.Error(exception);
            }
        }
    }
}
