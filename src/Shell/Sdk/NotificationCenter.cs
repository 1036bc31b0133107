namespace Parlune.Shell;

public sealed record NotificationChannel(string Id, string Name, string Description, int Importance);

public sealed record Notification(string Title, string Text, string LargeIcon, DateTimeOffset FireTime);

/// <summary>
/// Stands in for a platform's local notifications. One that falls due while the window is minimised flashes the window and
/// takes over its title; coming back then counts as opening it.
/// </summary>
public sealed class NotificationCenter
{
    readonly Dictionary<string, NotificationChannel> channels = [];
    readonly List<(Notification Notification, string ChannelId)> scheduled = [];
    string? shownChannel;

    public void RegisterChannel(NotificationChannel channel) => channels[channel.Id] = channel;

    /// <summary>A notification for a channel that nobody has registered is dropped.</summary>
    public void Send(Notification notification, string channelId)
    {
        if (channels.ContainsKey(channelId))
            scheduled.Add((notification, channelId));
    }

    public void CancelAll()
    {
        scheduled.Clear();
        TakeShown();
    }

    /// <summary>Of several that are due, the latest one stays in the title.</summary>
    internal void ShowDue(DateTimeOffset now)
    {
        foreach (var entry in scheduled.Where(entry => entry.Notification.FireTime <= now).OrderBy(entry => entry.Notification.FireTime))
        {
            scheduled.Remove(entry);
            shownChannel = entry.ChannelId;
            Launch.Stage.Screen.Window?.Alert(entry.Notification.Title);
        }
    }

    /// <summary>Takes the shown notification away and returns its channel; null when none is shown.</summary>
    internal string? TakeShown()
    {
        string? channel = shownChannel;
        shownChannel = null;
        if (channel != null)
            Launch.Stage.Screen.Window?.Alert(null);
        return channel;
    }
}
