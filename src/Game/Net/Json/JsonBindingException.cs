namespace Hotfix;

/// <summary>A value that doesn't fit what was asked for; the message names the way to it.</summary>
public sealed class JsonBindingException(string message, Exception? cause = null) : Exception(message, cause);
