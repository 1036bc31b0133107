namespace Hotfix;

/// <summary>A view, for those who hold it without knowing its kind.</summary>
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
