global using System.Numerics;
global using Festival.Engine;
global using Festival.Game.Framework;
global using Festival.Game.DataTables;
global using Festival.Game.Presentation;
