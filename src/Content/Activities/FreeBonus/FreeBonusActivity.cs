using Parlune.Engine;

namespace Parlune.Content.Activities.FreeBonus;

sealed class FreeBonusActivity() : Activity("FreeBonus")
{
    public override IEnumerable<string> Atlases => ["WheelAtlas"];

    public override IEnumerable<Node> Templates => [PrizeWheel.View()];
}
