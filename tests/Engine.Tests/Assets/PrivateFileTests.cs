namespace Parlune.Engine.Tests;

public class PrivateFileTests
{
    [Theory]
    [InlineData("")]
    [InlineData("-----BEGIN PRIVATE KEY-----\nAAAA\n-----END PRIVATE KEY-----")]
    public void A_damaged_key_is_named_and_left_as_it_is(string content)
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, content);
        Assert.Contains($"{file} is damaged", Assert.Throws<IOException>(() => PrivateFile.ReadKey(file, "")).Message);
        Assert.Equal(content, File.ReadAllText(file));
        File.Delete(file);
    }
}
