/*
 * Plays the scenarios named on the command line. A single file is played in this process; several
 * go to a Runner, which starts the Scenarios program once for each with just that file, so every
 * child takes the single-file branch. The exit code is 0 when all passed, 1 after a failure and 2
 * for wrong usage.
 */
using Parlune.Scenarios;
using Xunit.MicrosoftTestingPlatform;

// The test runner starts its programs with one of these arguments.
if (args.Contains("--server") || args.Contains("--internal-msbuild-node"))
    return await TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions);

string output = "pictures";
int seed = 1;
int jobs = Math.Max(1, Environment.ProcessorCount / 4);
var files = new List<string>();
for (int i = 0; i < args.Length; i++)
{
    switch (args[i..])
    {
        case ["--out", _, ..]: output = args[++i]; break;
        // An option matches only with a value behind it that parses; the extra i++ then steps over
        // that value.
        case ["--seed", var number, ..] when int.TryParse(number, out seed): i++; break;
        case ["--jobs", var number, ..] when int.TryParse(number, out jobs) && jobs > 0: i++; break;
        case [var folder, ..] when Directory.Exists(folder): files.AddRange(Runner.FilesIn(folder)); break;
        case [var file, ..] when File.Exists(file): files.Add(file); break;
        default: return Usage($"'{args[i]}' is no file, folder or option.");
    }
}
if (files.Count == 0)
    return Usage("There is no scenario to play.");
if (files is [var only])
    return Runner.RunHere(only, output, seed, Console.Out) ? 0 : 1;

using var runner = new Runner(jobs, seed);
int failed = 0;
// ConvertAll starts all runs before the first is awaited, so verdicts print in the order of the
// files, whichever ends first.
foreach (var run in files.ConvertAll(file => runner.RunAsync(file, output)))
{
    var verdict = await run;
    Console.Write(verdict.Text);
    failed += verdict.Passed ? 0 : 1;
}
Console.WriteLine($"{files.Count - failed} passed, {failed} failed");
return failed == 0 ? 0 : 1;

static int Usage(string complaint)
{
    Console.Error.WriteLine($"{complaint}\nScenarios FILE|FOLDER... [--out DIR] [--jobs N] [--seed N]");
    return 2;
}
