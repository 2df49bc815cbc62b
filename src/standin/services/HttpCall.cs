/*
 * Reads one request from a connection and builds the bytes of an answer. Read takes the head up to
 * its blank line, finds the body's length there, then reads exactly that many bytes. Malformed or
 * oversized input throws instead of giving a partial call.
 */
using System.Net;
using System.Text;

namespace Vorlesk.StandIn;

/// <summary>As much of HTTP/1.1 as the client's requests need: a head, and a body of a stated length.</summary>
sealed record HttpCall(string Method, string Path, Dictionary<string, string> Headers, string Body)
{
    const int LongestHead = 16 << 10;
    const int LongestBody = 1 << 20;

    public static HttpCall Read(Stream connection)
    {
        // Head and body must both come from this buffer, which may already hold the body's first
        // bytes when the head ends.
        var stream = new BufferedStream(connection);
        string[] head = ReadHead(stream).Split("\r\n");
        if (head[0].Split(' ') is not [var method, var path, _])
            throw new InvalidDataException("This is not HTTP.");

        Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
        foreach (string line in head[1..])
        {
            // Lines without a colon are skipped, including the empty ones that end the head. A
            // repeated header keeps its last value.
            if (line.Split(':', 2, StringSplitOptions.TrimEntries) is [var name, var value])
                headers[name] = value;
        }

        // No header counts as 0 and gives an empty body. A negative number doesn't parse, and
        // 1048576 is the largest length accepted.
        if (!uint.TryParse(headers.GetValueOrDefault("Content-Length", "0"), out uint length) || length > LongestBody)
            throw new InvalidDataException("The body has no usable length.");
        var body = new byte[length];
        stream.ReadExactly(body);
        return new(method, path, headers, Encoding.UTF8.GetString(body));
    }

    public static byte[] Answer(HttpStatusCode status, string json) =>
        Answer(status, "application/json", Encoding.UTF8.GetBytes(json));

    public static byte[] Answer(HttpStatusCode status, string contentType, byte[] body)
    {
        string head = $"HTTP/1.1 {(int)status} {status}\r\nContent-Type: {contentType}\r\n"
            + $"Content-Length: {body.Length}\r\nConnection: close\r\n\r\n";
        return [.. Encoding.UTF8.GetBytes(head), .. body];
    }

    static string ReadHead(Stream stream)
    {
        List<byte> head = [];
        while (head is not [.., (byte)'\r', (byte)'\n', (byte)'\r', (byte)'\n'])
        {
            if (head.Count == LongestHead)
                throw new InvalidDataException("The head is too long.");
            // ReadByte gives -1 when the connection ends early.
            head.Add(stream.ReadByte() is >= 0 and int next ? (byte)next : throw new EndOfStreamException());
        }

        return Encoding.Latin1.GetString([.. head]);
    }
}
