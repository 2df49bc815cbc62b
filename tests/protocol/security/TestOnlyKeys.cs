namespace Zuvan.Tests;

/// <summary>Keys made with openssl for these tests. They protect nothing.</summary>
static class TestOnlyKeys
{
    public const string PassPhrase = "test only";

    /// <summary>genrsa -traditional 1024, repeated until one of its integers began with a zero byte.</summary>
    public const string Private = """
        -----BEGIN RSA PRIVATE KEY-----
        MIICWwIBAAKBgQDWRLhA1UaR5Dg7EC4kpGbWK5TIVMCc1mVKNDB1wTIJM3VXHaoY
        gysZDvjpZwiJc6dn7Eq4FIcPVgevsu2IEeXviPb6z1FDI44HSHLlWGKijlZgKLPA
        FIhLBPGPELmE296qqemdh8SIZz42aUetH90eg4L48Xnd9QF6AB9eBqm7qwIDAQAB
        AoGAF9tk7IsSpXHUtPbTPG81qAkIMtoE7DGO65kuAB53tMCPAxkhdEM+jDa3jj1T
        nQJMlGyh0Scv9owspOp2Oh1MDZB4yfftWCOAqmZI97+q6y/N4rNBipok474TTVLj
        ihL6IREBPALXzTrZvyuka0lgkNoOTCH8aRlISKGRKvatZ9ECQQDtMdn7uE2P0nlJ
        Y0IA39mwmIRBvqXiDc6GDeH+PA5rHWsHi+1NUl0Vg77kU0QwaC7TnvuK5Qnfyv6J
        tJ1ptL4pAkEA50GNRx1TJgkFa5g/7f4/GvVynQd9ohhUC9nWvnioWGZz1TnDT4mR
        JF3z1uw88tR1ga5gZQ3Bmt2D2kUf+VE9swJBALPPwOJUe2f2NL/voQ+sowh+9nQo
        pPRTZya0y4fB22RUbtjPuNuO/sXalBHfFahksmr28NYAf5XJ+2BFLbf+rtECP39e
        m3GPtTw9u76HHK74Wcl/ZqEWfxvISoI8eQpvaklGJIZMSkaEfmyJUsQNWYRlgFLs
        uCrwaLHjT7voVrP7CwJATaxES/D0wAzSQlnovXTyBSdnjVOEgmDir5aJKo5OUs9k
        TcXHLUebAgw+mf7QnsnF+2g25RrMSVLmEboc5ShBkQ==
        -----END RSA PRIVATE KEY-----
        """;

    /// <summary>rsa -pubout</summary>
    public const string Public = """
        -----BEGIN PUBLIC KEY-----
        MIGfMA0GCSqGSIb3DQEBAQUAA4GNADCBiQKBgQDWRLhA1UaR5Dg7EC4kpGbWK5TI
        VMCc1mVKNDB1wTIJM3VXHaoYgysZDvjpZwiJc6dn7Eq4FIcPVgevsu2IEeXviPb6
        z1FDI44HSHLlWGKijlZgKLPAFIhLBPGPELmE296qqemdh8SIZz42aUetH90eg4L4
        8Xnd9QF6AB9eBqm7qwIDAQAB
        -----END PUBLIC KEY-----
        """;

    /// <summary>rsa -traditional -des3</summary>
    public const string Encrypted = """
        -----BEGIN RSA PRIVATE KEY-----
        Proc-Type: 4,ENCRYPTED
        DEK-Info: DES-EDE3-CBC,99E5CBE021CDCCA3

        UA7tERtd5yUNSCmDJhcabA82td2JiiFdgAD8LLFwIjj098qq5Sp5dFFROy/EbX2P
        SQAWDPDojROlZBu4+gIc4xnMxAP7gueKiXAXtUDXGLBTdwdzVw0qPzKRInuxante
        GQLFADxSp57rqt6DnavGFUehEKkxxi3RCF2JpN35RopD6vugTQmbfR5jV0rzbwnk
        Jy8pzXLVCNvpUR3XusxsH77RmRFD27OnfizW4vM5rmCYf4K/QETlMxy/wkHriHEk
        8IJjGebbL8XVWG5qob3jf0un+23A6YMYtXga9X0F6HQ5sykoYGlvqnfLZYL0/LEZ
        UEl/9fc2yhr0/XkmFaByjNuXmwqOGdRJjK4/K80Mv/7fTN/Qj3KY27R/Ocr4NRdI
        335nvFe/2GW8oYp7lqCmvsHEQnjvVOCnPg81Cz9BRUb8ucTJjYbowOGd/08VIFYY
        Rb2RFsiu9LA/XEEa4cHsrHF7ZTUYNcNJ1LPQeRr9tB/NM0xfIRpcb5gBxmOaHQoc
        PHRllZSSM859G3poqueWnbtJUxujgDWV5XuiyzNOcDmA0PeZ0dYB8VX9aLbMu+lx
        C3FiXu4XyMMPl9pmvC8OjEroSNLNkqY9r030wJ72uPkjO8plPMrY79v+K7xg/m8i
        F0TfUihuVS8x/MSqNJm73TrGWY7PJKj/YpQ3XOIk31Ljh4RCNqwVqV1OkSu+aW0B
        nB4fDcvefsCLa6CBHuVHqp0l61ZiQRAD53v4iPZuiBtWfB2MVCPvNZ+a/VJ29i5t
        5ukEeMcDqRwWbc4Wbq/4YovtWj9tyVKUJE7f2J7z/DA=
        -----END RSA PRIVATE KEY-----
        """;

    /// <summary>The public half of genpkey -algorithm RSA-PSS.</summary>
    public const string OtherAlgorithm = """
        -----BEGIN PUBLIC KEY-----
        MIGdMAsGCSqGSIb3DQEBCgOBjQAwgYkCgYEAyqC/UMdObWyqHMP5N+BrthYma0rO
        lFuUQ9Jf3eoIkW2WmJdBbJbpi02Amf5qF9oXIdXSCfLu/gGVgRBozFcaP80w3NoW
        vKuo12U7e+cZGmpRFGlu8/hlEGDFei5S6hAgy/sUpBhtgPk4WLMboThqSs6njSC9
        9/TFzOGx0SjRxIUCAwEAAQ==
        -----END PUBLIC KEY-----
        """;
}
