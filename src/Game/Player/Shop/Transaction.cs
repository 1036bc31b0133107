namespace Hotfix;

/// <summary>A purchase on its way from the store to the player.</summary>
public class Transaction;
