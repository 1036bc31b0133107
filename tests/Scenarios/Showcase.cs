/*
 * Renders one template to picture files on a headless stage of its own. Show opens the assets,
 * loads the template, places a copy under the stage's root and has Play step through the
 * animator's states. Time passes only through the host's Run and RunUntil, so each wait is a
 * stretch of stage time. Problems end in a StepException.
 */
using System.Numerics;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>Puts one template on an empty stage and plays its states, to look at content without the game.</summary>
static class Showcase
{
    // A clip is seen at these parts of its length.
    static readonly float[] moments = [.1f, .35f, .65f, .999f];

    /// <summary>
    /// Saves pictures named "TEMPLATE-STATE-1.png" and so on: of one state or of all, or only "TEMPLATE.png" where there
    /// are none.
    /// </summary>
    public static void Show(string template, string[] states, string output, bool portrait = false)
    {
        string folder = Directory.CreateTempSubdirectory("show-").FullName;
        try
        {
            // Declared inside the try, so the host is disposed before the finally block deletes
            // its data folder.
            using var host = new HeadlessHost(new StageOptions
            {
                DataFolder = folder, ContentFolders = [Game.ContentFolder], Seed = 1, DecodeAhead = false,
            });
            if (portrait)
                host.Stage.Screen.Turn(portrait: true);
            Finish(host, host.Stage.Assets.Open());
            if (Finish(host, host.Stage.Assets.Load(template)).Get<Node>() is not { } node)
                throw new StepException(string.Join('\n', host.Complaints.DefaultIfEmpty($"'{template}' is no template.")));
            Play(host, Place(host.Stage, node), template, states, output);
            // Checked after playing, so the pictures are already saved when complaints make this
            // throw.
            if (host.Complaints.Count > 0)
                throw new StepException(string.Join('\n', host.Complaints));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static AssetLoad Finish(HeadlessHost host, AssetLoad load)
    {
        host.RunUntil(() => load.Done);
        return load;
    }

    /// <summary>
    /// A template with a layout gets a canvas as large as the screen for its parent; one without
    /// goes straight under the root.
    /// </summary>
    static Node Place(Stage stage, Node template)
    {
        if (template.Layout == null)
            return template.Copy(stage.Root);
        var canvas = new Node("Canvas", stage.Root);
        canvas.Add(new Canvas { Resolution = new Vector2(stage.Screen.Width, stage.Screen.Height) });
        return template.Copy(canvas);
    }

    static void Play(HeadlessHost host, Node node, string template, string[] wanted, string output)
    {
        node.Active = true;
        var animators = node.GetAllBelow<Animator>(hidden: true);
        // The node's own animator comes first, then one below it if it is the only one. Among
        // several none is chosen, and without wanted states that leaves the single picture.
        var animator = node.Get<Animator>() ?? (animators.Count == 1 ? animators[0] : null);
        string[] states = wanted.Length > 0 ? wanted : [.. animator?.States.Select(state => state.Name) ?? []];
        host.Run(.5);
        if (states.Length == 0)
            host.SavePicture(Path.Combine(output, $"{template}.png"));
        foreach (string name in states)
        {
            // Without an animator, any wanted state ends here too, with an empty list of known
            // ones.
            if (animator?.Find(name) is not { } state)
            {
                string known = string.Join(", ", animator?.States.Select(item => item.Name) ?? []);
                throw new StepException($"'{template}' has no state '{name}', but {known}.");
            }
            float length = state.Clip.Length;
            // A clip without length gives one picture. Otherwise the state is played anew for each
            // moment: a clip of 2 s runs for 0.2, 0.7, 1.3 and 1.998 s.
            for (int i = 0; i < (length > 0 ? moments.Length : 1); i++)
            {
                animator.Play(name);
                host.Run(length * moments[i]);
                host.SavePicture(Path.Combine(output, $"{template}-{name}-{i + 1}.png"));
            }
        }
    }
}
