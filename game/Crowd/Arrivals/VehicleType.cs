namespace Festival.Game.Crowd;

public enum VehicleType { Car, Bus }
