namespace Hotfix;

/// <summary>Wants to be called in every frame, or at the pace of the list that it joins.</summary>
public interface IUpdateable
{
    void Update();
}

/// <summary>Wants to be called in every frame, after all updates and animations.</summary>
public interface ILateUpdateable
{
    void LateUpdate();
}

/// <summary>Wants to be called at every fixed step of the clock.</summary>
public interface IFixedUpdateable
{
    void FixedUpdate();
}
