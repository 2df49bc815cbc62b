namespace Zuvan;

/// <summary>The gas that each operation on the chain is given, from the title data.</summary>
public sealed class TransactionsCost
{
    public long mint;
    public long upgrade;
    public long change_bonus;
    public long change_crystal;
    public long add_kvr;
    public long add_storage;
    public long add_refinements;
    public long add_socket;
    public long add_crystal;
    public long add_bonus;
    public long claim_lending;
    public long equip;
    public long unequip;
    public long loan;
    public long unloan;
}
