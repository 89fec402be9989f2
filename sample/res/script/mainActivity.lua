-- Runs when the player's state has arrived. The main menu waits for this call.
GetLoadScene():LoadRoundInfo()
