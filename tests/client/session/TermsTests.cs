/*
 * Checks the tables of Terms: the first row heads eleven columns, and each later row must fill the
 * columns other than English, with {0} present exactly when the row's first cell has it.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class TermsTests
{
    [Fact]
    public void EveryTermHasATextInEveryLanguage()
    {
        Assert.NotEmpty(Terms.Tables());
        foreach (string[][] table in Terms.Tables())
        {
            string[] languages = table[0];
            Assert.Equal(1 + 10, languages.Length);
            Assert.All(table.Skip(1), row =>
            {
                Assert.Equal(languages.Length, row.Length);
                Assert.All(row.Where((_, column) => languages[column] != "English"), text =>
                    Assert.True(text != "" && text.Contains("{0}") == row[0].Contains("{0}"), row[0]));
            });
        }
    }
}
