GetMainMenu():ShowTextTip("边境传来了挑战的鼓声！", -1)
