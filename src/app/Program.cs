namespace Vorlesk;

static class Program
{
    static int Main() => 0;
}
