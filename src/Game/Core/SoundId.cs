/*
 * Gathers sound addresses as compile-time constants, so another assembly that uses one keeps the
 * old value until it is rebuilt.
 */
namespace Hotfix;

/// <summary>Addresses that are reserved for general sounds. The content has no clips under them.</summary>
public static class SoundId
{
    public const string CLICK_BUTTON = "sounds/click";
    public const string SPIN = "sounds/spin";
    /// <summary>
    /// The same address as REWARD_COIN: a cache keyed by address, like the one in SoundManager,
    /// holds one entry for both, and changing only one of them splits the pair.
    /// </summary>
    public const string REWARD = "sounds/reward_coin";
    public const string COIN_DROP = "sounds/coin_drop";
    public const string POP_UP = "sounds/panel_transition";
    public const string CLOSE = "sounds/close";
    public const string REWARD_COIN = "sounds/reward_coin";
    public const string REWARD_DIAMOND = "sounds/reward_diamond";
    public const string REWARD_RESOURCE = "sounds/reward_resource";
    public const string BAD_LUCK = "sounds/bad_luck";
    public const string BET = "sounds/bet";
    public const string TAP = "sounds/tap";
    public const string GEAR = "sounds/gear";
    public const string TYPE_WRITER = "sounds/typewriter";
    public const string SUCCESS = "sounds/success";
    public const string FAILURE = "sounds/failure";
    /// <summary>
    /// Differs from SUCCESS only by the 3 at its end, so the two are separate sounds to anything
    /// that goes by address.
    /// </summary>
    public const string LEVEL_UP = "sounds/success3";
    public const string SWAP = "sounds/swap";
    public const string DISABLE = "sounds/disable";
    public const string INSTALL = "sounds/install";
    public const string BUY_SUCCESS = "sounds/buy_success";
    public const string UNLOCK = "sounds/unlock";
    public const string COLLECT = "sounds/collect";
    public const string ENERGY_UP = "sounds/energy_up";
    public const string HOME_BG_MUSIC = "sounds/crow";
    public const string TUTORIAL_BG_MUSIC = "sounds/tutorial";
}
