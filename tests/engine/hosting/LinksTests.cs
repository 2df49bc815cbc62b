namespace Zuvan.Engine.Tests;

public sealed class LinksTests : GameTest
{
    [Theory]
    [InlineData("https://example.com/a b?c=d", null, "https://example.com/a%20b?c=d")]
    [InlineData(" HTTP://example.com ", null, "http://example.com/")]
    [InlineData("wc:topic@2?key=1", "wc:", "wc:topic@2?key=1")]
    [InlineData("wc:topic@2?key=1", null, null)]
    [InlineData("wcx:topic", "wc", null)]
    [InlineData("file:///etc/passwd", "file:", null)]
    [InlineData("/usr/bin/env", "", null)]
    [InlineData("javascript:alert(1)", "wc:", null)]
    [InlineData("example.com", null, null)]
    [InlineData(null, null, null)]
    public void OnlyWebPagesAndTheWalletLinkAreOpened(string? address, string? walletLink, string? opened)
    {
        Links.WalletLink = walletLink;

        Assert.Equal(opened is not null, Links.Open(address));
        Assert.Equal(opened, Host.Platform.OpenedAddresses.SingleOrDefault());
    }
}
