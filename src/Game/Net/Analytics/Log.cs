namespace Hotfix;

public class Log
{
    public void LogBenchmark(string markName) { }
    public void LogStateEvent(string eventName, Dictionary<string, object?>? extraArgs = null, StepId stepId = StepId.ID_INVALID) { }
    public void LogUiClickEvent(string controlName, Dictionary<string, object?>? extraArgs = null, StepId stepId = StepId.ID_INVALID) { }
}
