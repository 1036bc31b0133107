using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// The running machine's content, by name. What is missing or of another kind comes as null and is an error in the log:
/// for what a machine may lack, ask <see cref="Has"/> first.
/// </summary>
public interface ISlotResourceProvider
{
    int SubjectId { get; }
    MachineConfig? GetMachineConfig();

    /// <summary>Whether there is a template or a sound of this name.</summary>
    bool Has(string name);

    /// <summary>A new copy of a panel's template.</summary>
    Node? GetSpinPanel(int panelId);

    /// <summary>A symbol out of its pool.</summary>
    SymbolView? GetSlotSymbol(SymbolConfig config);
    Node? GetSpinUI(string viewAddress);

    /// <summary>A new copy of a template.</summary>
    Node? GetSlotPrefab(string address);

    /// <summary>A new copy of a template that a machine need not have.</summary>
    Node? GetOptionalPrefab(string address) => Has(address) ? GetSlotPrefab(address) : null;

    SoundClip? GetAudioClip(string audioName);

    /// <summary>A new copy of a video: a template that plays by itself.</summary>
    Node? GetVideoClip(string videoName);
    Sprite? GetSpriteFromAtlas(string atlasName, string spriteName);
    void ReleaseResources();

    /// <summary>Fills the pools of these symbols.</summary>
    void PrepareResource(List<SymbolConfig> symbols);
}
