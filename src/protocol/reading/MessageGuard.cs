namespace Zuvan;

/// <summary>
/// Ends a bad message where its fault is, with an error in the log; what was stored before the fault stays. The dispatcher does
/// that for every handler, so this is for one that has its own words for the error, or more to do afterwards.
/// </summary>
public static class MessageGuard
{
    /// <summary>False when the reading failed. The error is the prefix and the exception.</summary>
    public static bool Run(string errorPrefix, Action read) => Run(fault => errorPrefix + fault, read);

    /// <summary>For an error that is put together otherwise, or that says how far the reading got.</summary>
    public static bool Run(Func<Exception, string> describe, Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (Exception fault)
        {
            ZuvanLogger.LogError(describe(fault));
            return false;
        }
    }

    /// <summary>An error of the prefix, the exception's message, an empty line and its stack trace.</summary>
    public static Func<Exception, string> WithTrace(string errorPrefix) =>
        fault => $"{errorPrefix}{fault.Message}\n\n{fault.StackTrace}";
}
