/*
 * Checks that http and https addresses reach the platform in normalised form, while other schemes,
 * paths, bare names and null are refused.
 */
namespace Zuvan.Engine.Tests;

public sealed class LinksTests : GameTest
{
    [Theory]
    [InlineData("https://example.com/a b?c=d", "https://example.com/a%20b?c=d")]
    [InlineData(" HTTP://example.com ", "http://example.com/")]
    [InlineData("wc:topic@2?key=1", null)]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("/usr/bin/env", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("example.com", null)]
    [InlineData(null, null)]
    public void OnlyWebPagesAreOpened(string? address, string? opened)
    {
        Assert.Equal(opened is not null, Links.Open(address));
        // Gives null when nothing was opened and throws if several addresses were.
        Assert.Equal(opened, Host.Platform.OpenedAddresses.SingleOrDefault());
    }
}
