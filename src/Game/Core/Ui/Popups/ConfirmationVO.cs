namespace Hotfix;

/// <summary>A question for a dialog to ask; <see cref="flag"/> says which buttons it has.</summary>
public sealed record ConfirmationVO(
    string description, string title, bool hasCloseButton, uint flag, string confirmtionLabel, Action? confirmCallback, Action? cancelCallback)
{
    public const uint NO_BUTTON_BIT = 1;
    public const uint CONFIRM_BIT = 2;
    public const uint CANCEL_BIT = 4;

    public string confirmtionLabel { get; } = confirmtionLabel.Length > 0 ? confirmtionLabel : "Confirm";
}
