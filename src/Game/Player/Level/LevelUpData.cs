namespace Hotfix;

public class LevelUpData;
