using System.Globalization;
using System.Text.Json;
using Parlune.Content.Machines.SevensAglow;
using Parlune.Engine;
using Xunit;

namespace Parlune.Content.Tests;

public sealed class PayTableTests
{
    [Fact]
    public void Pay_table_says_what_the_server_pays()
    {
        using var odds = JsonDocument.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Odds_111001.json")),
            new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip });
        var page = PayTable.All.First(page => page.Name == "Slot_111001_PayTable_1");
        foreach (var symbol in odds.RootElement.GetProperty("pays").EnumerateObject())
        {
            for (int more = 0; more < 3; more++)
            {
                Assert.Equal($"x{(symbol.Value[more].GetInt32() / 50f).ToString("0.##", CultureInfo.InvariantCulture)}",
                    page.Find<Label>($"Pay{symbol.Name}_{3 + more}")?.Text);
            }
        }
    }
}
