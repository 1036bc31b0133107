namespace Hotfix;

/// <summary>Wants to be called in every frame, or at the pace of the list that it joins.</summary>
public interface IUpdateable
{
    void Update();
}
