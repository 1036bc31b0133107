namespace Hotfix;

public class Transaction;
