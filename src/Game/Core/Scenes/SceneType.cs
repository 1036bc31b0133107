namespace Hotfix;

public enum SceneType
{
    TYPE_INVALID = 0,
    TYPE_LAUNCH = 1,
    TYPE_LOADING = 2,
    TYPE_LOGIN = 3,
    TYPE_LOBBY = 4,
    TYPE_SLOT = 5,
    TYPE_SUPER_WHEEL = 6,
    TYPE_WONDER_SLOT = 7,
}

/// <summary>What a scene switch may have to wait for.</summary>
[Flags]
public enum SwitchMask
{
    MASK_SERVER_READY = 1,
    MASK_RESOURCE_READY = 2,
}
