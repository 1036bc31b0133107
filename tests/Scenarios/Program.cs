using Parlune.Scenarios;
using Xunit.MicrosoftTestingPlatform;

// The test runner speaks to its programs with these words.
if (args.Contains("--server") || args.Contains("--internal-msbuild-node"))
    return await TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions);

int at = Array.IndexOf(args, "--out");
string output = at >= 0 && at + 1 < args.Length ? args[at + 1] : "pictures";
string[] files = at >= 0 ? [.. args[..at], .. args[Math.Min(at + 2, args.Length)..]] : args;
if (files.Length == 0)
{
    Console.Error.WriteLine("Scenarios FILE... [--out DIR]");
    return 2;
}
return Runner.Run(files, output, Console.Out) ? 0 : 1;
