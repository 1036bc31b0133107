using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The board of the rapid hits, with the marks on the way to the super free spins.</summary>
static class RapidHits
{
    public static Node Board()
    {
        Node Row(string name, string look, int k) => Image(name, Sprites.Panel + look, 200, 48).Place(36, 509 - 49 * k, 190, 46);
        Node Digit(int k) => Text($"Digit{k}", $"{4 + k}", Styles.White(34), 50).Written(59, 544 - 49 * k).OnStage(-4);

        var cabinet = Image("Cabinet", Sprites.Panel + "cabinet-blue", 240, 240).Place(8, 190, 246, 458);
        cabinet.Get<Picture>()!.BorderScale = .8f;
        var board = Spot("Slot_111001_Jackpot", cabinet.OnStage(-10), Image("Sign", Sprites.Panel + "rapid-sign").Place(6, 158, 250, 106).OnStage(-9));
        for (int k = 1; k <= 5; k++)
            board.With(Row($"Row{k}", "row-open", k).OnStage(-8));
        board.With(Spot("JackpotEffect", Enumerable.Range(1, 5).Select(k => Row($"Hit{k}", "row-hit", k).OnStage(-7).Hidden()))
            .Plays(Enumerable.Range(1, 5).Select(k => Once($"Jackpot_{4 + k}", Blinking($"Hit{k}"))).Prepend(Once("Rest"))));
        for (int k = 1; k <= 5; k++)
        {
            board.With(
                Text($"jackpotLevel{k}", "", Styles.Gold(20), 132).Written(152, 539 - 49 * k).OnStage(-6),
                Area($"Bet{4 + k}", Image("Row", Sprites.Panel + "row-locked", 190, 46), Text("text_bet", "", Styles.Lilac(20), 132).At(21, 0))
                    .Place(36, 509 - 49 * k, 190, 46).OnStage(-5),
                Digit(k));
        }
        board.With(Text("Goal", "SUPER FREE SPINS", Styles.Lilac(15), 200).Written(131, 528).OnStage(-5));
        board.With(Spot("UpLightObject", Enumerable.Range(0, 10).Select(Mark)));
        return board.Plays(Enumerable.Range(0, 6).Select(open => Once($"Win{open}",
            Enumerable.Range(1, 5).Select(k => Move($"Bet{4 + k}", Channel.Active, new Key(0, k <= open ? 0 : 1))))));
    }

    static Track[] Blinking(string path) => Move(path, Channel.Active,
        [.. Enumerable.Range(0, 11).Select(i => new Key(i * .2f, i == 10 ? 0 : 1 - i % 2, KeyCurve.Step))]);

    static Node Mark(int i) => Area($"UpLight{i + 1}", Image("Off", Sprites.Panel + "gem-off", 36), Image("On", Sprites.Panel + "gem-on", 36).Hidden(),
            Image("Flash", "glow", 90).Hidden())
        .Place(36 + 38.5f * (i % 5), 534 + 40 * (i / 5), 36, 36)
        .Plays(Once("Default"), Once("Normal", Show("On")), Once("Open", Show("On"), Scale("On", new Key(0, 2.4f), new Key(.5f, 1, KeyCurve.Back)),
            Show("Flash", until: 1), Scale("Flash", new Key(0, .4f), new Key(1, 2, KeyCurve.Out)), FadeOut("Flash", time: 1)))
        .OnStage(-5);
}
