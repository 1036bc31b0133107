namespace Parlune.Engine;

/// <summary>Called in every frame while the component runs.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>Called with the animators and tweens, after updates and routines.</summary>
public interface IAnimate
{
    void Animate();
}

/// <summary>Called after all updates, routines, animators and tweens of a frame.</summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>Called once for every fixed step of the clock.</summary>
public interface IFixedUpdate
{
    void FixedUpdate();
}
