/*
 * Builds a JWT signed with Ed25519: Write encodes the header and the claims with Piece, signs that
 * encoded text and appends the signature. The issuer is derived from the seed's public key, so the
 * same seed gives the same identity, whatever the subject and the time.
 */
using System.Buffers.Text;
using System.Text;
using System.Text.Json.Nodes;
using Org.BouncyCastle.Crypto.Parameters;
using Org.BouncyCastle.Math.EC.Rfc8032;

namespace Zuvan;

/// <summary>The signed token by which the relay knows a client from one connection to the next.</summary>
public static class RelayToken
{
    const int Lifetime = 86_400;
    const string Base58Digits = "123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz";

    /// <param name="subject">32 random bytes in hex.</param>
    public static string Write(byte[] seed, string subject, string relay, long now)
    {
        var key = new Ed25519PrivateKeyParameters(seed);
        var claims = new JsonObject
        {
            ["iss"] = "did:key:z" + Base58([0xed, 0x01, .. key.GeneratePublicKey().GetEncoded()]),
            ["sub"] = subject,
            ["aud"] = relay,
            ["iat"] = now,
            ["exp"] = now + Lifetime,
        };
        string signed = $"{Piece("""{"alg":"EdDSA","typ":"JWT"}""")}.{Piece(claims.Write())}";
        byte[] signature = new byte[Ed25519.SignatureSize];
        key.Sign(Ed25519.Algorithm.Ed25519, null, Encoding.ASCII.GetBytes(signed), signature);
        return $"{signed}.{Base64Url.EncodeToString(signature)}";
    }

    static string Piece(string json) => Base64Url.EncodeToString(Encoding.UTF8.GetBytes(json));

    /// <summary>
    /// Takes the bytes as one big-endian number and puts each remainder by 58 in front: 01 00 is
    /// 256, which leaves 24 (R) and then 4 (5), so "5R". Leading zero bytes would leave no digit;
    /// the input here begins with 0xed.
    /// </summary>
    static string Base58(byte[] bytes)
    {
        var digits = new StringBuilder();
        for (var left = new BigInteger(bytes, isUnsigned: true, isBigEndian: true); left > 0; left /= Base58Digits.Length)
            digits.Insert(0, Base58Digits[(int)(left % Base58Digits.Length)]);
        return digits.ToString();
    }
}
