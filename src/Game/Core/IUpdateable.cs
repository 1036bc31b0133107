namespace Hotfix;

public interface IUpdateable
{
    void Update();
}

public interface ILateUpdateable
{
    void LateUpdate();
}

public interface IFixedUpdateable
{
    void FixedUpdate();
}
