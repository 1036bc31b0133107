/*
 * Maps the names of the shared sounds to functions that make them, so that building the table
 * makes no sound yet.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Machines;

/// <summary>What all machines share.</summary>
sealed class CommonGroup() : Group("Slot_Common")
{
    /// <summary>
    /// The numbers rise with the win: levels 1 to 4 use Win, 5 to 8 BigWin. The keys are looked up
    /// as text, so keep their spelling.
    /// </summary>
    public override Recipes Sounds => new()
    {
        { "Slot_ClickSpin", () => SpinButton() },
        { "scatter_appear", () => Scatter(1) },
        { "scatter_appear_2", () => Scatter(2) },
        { "scatter_appear_3", () => Scatter(3) },
        { "win_effect_smallwin", () => Win(1) },
        { "win_effect_2", () => Win(2) },
        { "win_effect_3", () => Win(3) },
        { "win_effect_4", () => Win(4) },
        { "Slot_ComVolWinLevel5", () => BigWin(5) },
        { "Slot_ComVolWinLevel6", () => BigWin(6) },
        { "Slot_ComVolWinLevel7", () => BigWin(7) },
        { "Slot_ComVolWinLevel8", () => BigWin(8) },
    };
}
