namespace Hotfix;

/// <summary>A view where its type doesn't matter.</summary>
public interface IView
{
    void OnViewReady();
    void BindingViewVariable();
    void Show();
    void Hide(bool destroy = false);
    void Destroy();
    void OnEnable();
    void OnDisable();
    void OnDestroy();
}
