using System.Numerics;
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// What lies on the screen: the one scene view, the special views above everything, and the screen's orientation.
/// </summary>
public sealed class ViewController
{
    readonly Dictionary<Type, IView> specialViewDict = [];
    readonly Node sceneContextLayerTransform;
    readonly Node sceneCanvasLayerTransform;
    readonly Node specialLayerTransform;
    SceneView? sceneView;
    CommonTitleView? commonTitleView;

    public ViewController()
    {
        var root = Launch.Stage.Root;
        sceneContextLayerTransform = root.Need("Global/SceneContextView/ContextView");
        sceneCanvasLayerTransform = root.Need("Global/SceneContextView/CanvasView");
        specialLayerTransform = root.Need("Global/SpecialCanvas");
        UpdateViewToLandscape(null, force: true);
    }

    /// <summary>What the layouts are drawn for.</summary>
    public static Vector2 designResolution { get; } = new(Screen.Long, Screen.Short);

    /// <summary>The screen's own proportions at the design height, in landscape; it doesn't turn with the screen.</summary>
    public static Vector2 deviceReferenceResolution
    {
        get
        {
            var screen = Launch.Stage.Screen;
            float longSide = Math.Max(screen.Width, screen.Height);
            float shortSide = Math.Min(screen.Width, screen.Height);
            return new Vector2(longSide / shortSide * Screen.Short, Screen.Short);
        }
    }

    public static float ScreenWidth => deviceReferenceResolution.X;

    /// <summary>This run follows another one in the same program.</summary>
    public static bool GameRestarted => Launch.Restarted;

    /// <summary>The screen is in portrait, or is being turned that way.</summary>
    public bool IsPortrait { get; private set; }

    /// <summary>
    /// Loads a scene view. The one before stays until the new one is there. Refused while another is loading.
    /// </summary>
    public void ShowSceneView<T>(string address, object? data = null, Action<T>? callback = null) where T : SceneView
    {
        if (sceneView is { isLoaded: false })
            return;
        var last = sceneView;
        var view = UIView.Create<T>(address);
        sceneView = view;
        view.Load(view.IsCanvasView() ? sceneCanvasLayerTransform : sceneContextLayerTransform, data: data,
            callback: () =>
            {
                if (last != null)
                    RemoveSceneView(last);
                callback?.Invoke(view);
                view.Show();
            },
            failed: () =>
            {
                sceneView = last;
                MiscUtil.OfferRestart();
            });
    }

    /// <summary>Destroys the given view, or the current one when none or an unloaded one is given.</summary>
    public void RemoveSceneView(SceneView? lastSceneView = null)
    {
        if (lastSceneView is { isLoaded: true })
        {
            lastSceneView.Destroy();
            return;
        }
        if (sceneView is not { isLoaded: true })
            return;
        sceneView.Destroy();
        sceneView = null;
    }

    public SceneView? GetSceneView() => sceneView;
    public T? GetSceneView<T>() where T : SceneView => sceneView as T;
    public bool InLobbyView() => sceneView is LobbyView;
    public bool InSlotSceneView() => sceneView is SlotSceneView;

    /// <summary>
    /// Loads a view above scenes and dialogs. There is one of each type: while it is there, or on its way, asking
    /// again only hands it out.
    /// </summary>
    public T ShowSpecialView<T>(string address, Vector3 pos = default, object? data = null, Action<T>? callback = null,
        Vector2 size = default) where T : UIView
    {
        if (GetSpecialView<T>() is { } existing)
            return existing;
        var view = UIView.Create<T>(address);
        specialViewDict[typeof(T)] = view;
        view.Load(specialLayerTransform, pos, data,
            () =>
            {
                view.Show();
                callback?.Invoke(view);
            },
            size,
            failed: () => specialViewDict.Remove(typeof(T)));
        return view;
    }

    public T? GetSpecialView<T>() where T : UIView => specialViewDict.GetValueOrDefault(typeof(T)) as T;

    public bool HideSpecialView<T>() where T : UIView
    {
        var view = GetSpecialView<T>();
        view?.Hide();
        return view != null;
    }

    public bool RemoveSpecialView<T>() where T : UIView
    {
        if (!specialViewDict.Remove(typeof(T), out var view))
            return false;
        view.Destroy();
        return true;
    }

    public void RemoveAllSpecialView()
    {
        foreach (var view in specialViewDict.Values.ToArray())
            view.Destroy();
        specialViewDict.Clear();
    }

    /// <summary>A dialog or a message lies over the scene, or the game waits for a store, a network or the server.</summary>
    public bool IsSceneCovered => DialogManager.GetDialogCount() > 0
        || GetSpecialView<HighPriorityDialog>() != null
        || GetSpecialView<ScreenLoadingView>() is { isVisible: true };

    /// <summary>Covers a scene switch: the view is loaded, the screen turned behind it, and only then it shows.</summary>
    public void ShowSceneSwitchView(string address, bool isPortrait, Action<SceneSwitchView>? callback = null)
    {
        // Until then the old scene must take no tap: a dialog that it opened would arrive on a turned screen.
        MiscUtil.ShowLoadingView(haveCircle: false);
        var view = new SceneSwitchView(address);
        view.Load(specialLayerTransform, callback: () =>
            {
                view.Hide();
                UpdateScreenOrientation(isPortrait, () =>
                {
                    view.Show();
                    MiscUtil.HideLoadingView();
                    RemoveSpecialView<SceneSwitchView>();
                    specialViewDict[typeof(SceneSwitchView)] = view;
                    callback?.Invoke(view);
                });
            },
            failed: static () =>
            {
                MiscUtil.HideLoadingView();
                MiscUtil.OfferRestart();
            });
    }

    public void RegisterCommonTitleView(CommonTitleView? view) => commonTitleView = view;

    public CommonTitleView? GetCommonTitleView() => commonTitleView;

    /// <summary>The bar of a dialog that fills the screen, while it hides the scene's own.</summary>
    public CommonTitleView? CoveringTitleView { get; set; }

    /// <summary>Turns the screen back as the scene has it.</summary>
    public void RestoreSceneOrientation(Action updateComplete) =>
        UpdateScreenOrientation(GetSceneView()?.IsPortraitView == true, updateComplete);

    public void UpdateScreenOrientation(bool isPortrait, Action? updateComplete = null)
    {
        if (isPortrait)
            UpdateViewToPortrait(updateComplete);
        else
            UpdateViewToLandscape(updateComplete);
    }

    /// <summary>Turns the screen to landscape on the next frame; calls back at once if it is landscape already, unless forced.</summary>
    public void UpdateViewToLandscape(Action? switchComplete = null, bool force = false)
    {
        if (!IsPortrait && !force)
        {
            switchComplete?.Invoke();
            return;
        }
        Launch.Stage.Screen.Turn(portrait: false, () =>
        {
            FitCanvases(deviceReferenceResolution);
            IsPortrait = false;
            switchComplete?.Invoke();
        });
    }

    /// <summary>Turns the screen to portrait on the next frame; calls back at once if it is portrait already.</summary>
    public void UpdateViewToPortrait(Action? switchComplete = null)
    {
        if (IsPortrait)
        {
            switchComplete?.Invoke();
            return;
        }
        IsPortrait = true;
        Launch.Stage.Screen.Turn(portrait: true, () =>
        {
            FitCanvases(new Vector2(deviceReferenceResolution.Y, deviceReferenceResolution.X));
            switchComplete?.Invoke();
        });
    }

    static void FitCanvases(Vector2 resolution)
    {
        foreach (var canvas in Launch.Stage.Root.Need("Global").GetAllBelow<Canvas>(hidden: true))
        {
            if (canvas.Outermost)
                canvas.Resolution = resolution;
        }
    }

    /// <summary>The scale that fits a layout of this width into the screen; a negative width is the design's.</summary>
    public static float GetViewAdaptScale(float ideaWidth = -1)
    {
        if (ideaWidth < 0)
            ideaWidth = designResolution.X;
        return ideaWidth > ScreenWidth ? ScreenWidth / ideaWidth : 1;
    }

    /// <summary>Takes the shell's splash picture away.</summary>
    public static void HideBuildInCanvas()
    {
        if (Launch.Stage.Find("PackageBuildInCanvas") is { } canvas)
            canvas.Active = false;
    }

    public static void EnableAudio(bool enabled) => Launch.Stage.Sound.Volume = enabled ? 1 : 0;
}
