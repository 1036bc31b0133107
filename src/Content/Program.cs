Console.WriteLine("Zorvala Casino");
