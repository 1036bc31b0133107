using Parlune.Server.Connections;

namespace Parlune.Server.Players;

/// <summary>A player's account with the social network. He has at most one, and it is a second way to log in.</summary>
public sealed record SocialAccount(string Id, string Name)
{
    public const int AccountType = 2;

    const int longestToken = 1000;

    /// <summary>The account that a login or a binding names; null unless the network has vouched for exactly this id.</summary>
    internal static SocialAccount? Verify(SignedTokens tokens, Fields fields)
    {
        var info = fields.Object("accountInfo");
        if (tokens.Read("account", info.Text("token", longestToken), info.Text("signature", longestToken)) is not { } claims)
            return null;
        var account = new SocialAccount(claims.Text("id", most: 128, least: 1), claims.Text("name", most: 128));
        return account.Id == fields.Text("accountId", most: 128) ? account : null;
    }
}
