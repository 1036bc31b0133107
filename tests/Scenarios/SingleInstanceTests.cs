/*
 * Checks that a running instance still hears links from a later start after its listener has
 * thrown on one, with both instances tied together by the same temporary folder.
 */
using Parlune.App;
using Parlune.Engine;
using Xunit;

namespace Parlune.Scenarios;

public class SingleInstanceTests
{
    [Fact]
    public async Task Later_starts_are_heard_though_one_of_them_has_failed()
    {
        string folder = Directory.CreateTempSubdirectory("parlune-").FullName;
        var heard = new TaskCompletionSource();
        using (var running = new SingleInstance(folder))
        {
            // No other instance holds the new folder yet, so there is none to hand over to.
            Assert.False(running.HandOver(link: null));
            // "bad" throws before anything is set. TrySetResult allows for several "good" links
            // arriving.
            running.Listen(link => (link == "bad" ? throw new IOException("broken") : heard).TrySetResult(), new Log());
            using var later = new SingleInstance(folder);
            Assert.True(later.HandOver("bad"));
            // What comes before the failure is noticed may go down with it.
            while (!heard.Task.IsCompleted)
            {
                Assert.True(later.HandOver("good"));
                await Task.WhenAny(heard.Task, Task.Delay(100, TestContext.Current.CancellationToken));
            }
        }
        Directory.Delete(folder, recursive: true);
    }
}
