namespace Parlune.Engine;

/// <summary>The keyboard, by the names on the keys: "A", "Space", "Escape", "Return", "Backspace", "Left", "F11".</summary>
public sealed class Keys
{
    readonly HashSet<string> down = [];
    readonly HashSet<string> pressed = [];
    readonly HashSet<string> struck = [];
    string typed = "";

    /// <summary>Text typed in this frame.</summary>
    public string Typed => typed;

    /// <summary>Another window got the keyboard in this frame: no key that is up now was let go on purpose.</summary>
    public bool Lost { get; private set; }

    public bool IsDown(string key) => down.Contains(key);

    /// <summary>Went down in this frame.</summary>
    public bool Pressed(string key) => pressed.Contains(key);

    /// <summary>Went down in this frame, or repeats itself while it is held.</summary>
    public bool Struck(string key) => struck.Contains(key);

    public void Press(string key)
    {
        if (down.Add(key))
            pressed.Add(key);
        Repeat(key);
    }

    /// <summary>A key is held. One that did not go down here, but in another window, does nothing.</summary>
    public void Repeat(string key)
    {
        if (down.Contains(key))
            struck.Add(key);
    }

    public void Release(string key) => down.Remove(key);

    /// <summary>Another window has got the keyboard.</summary>
    public void Lose()
    {
        down.Clear();
        EndFrame();
        Lost = true;
    }

    public void Type(string text) => typed += text;

    internal void EndFrame()
    {
        pressed.Clear();
        struck.Clear();
        typed = "";
        Lost = false;
    }
}
