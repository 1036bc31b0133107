using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Shows the progress of a content update. The game's own loading view goes on with the same bar.</summary>
sealed class DownloadBar(AssetLoad download) : Component, IUpdate
{
    public required Picture Filled { get; init; }
    public required Label Tip { get; init; }

    void IUpdate.Update()
    {
        bool arriving = download.TotalBytes > 0;
        Filled.Fill = arriving ? download.Progress : 0;
        Tip.Text = arriving ? "Updating resources…" : "Checking updates…";
    }
}
