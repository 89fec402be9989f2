-- The music of the pages; all others have that of the town.
local music = {
  [E_GAMEROUND] = SOUND_STORY, [E_SUBCHAPTERVIEW] = SOUND_STORY, [E_GAMELEVELLIST] = SOUND_STORY,
  [E_FIGHTLISTEVIEW] = SOUND_DUOBAOJINGJI, [E_MARKLSTVIEW] = SOUND_DUOBAOJINGJI, [E_PLUNDERLISTVIEW] = SOUND_DUOBAOJINGJI,
  [E_ARENAVIEW] = SOUND_TIANTI,
  [E_COUNTRYWARDEFAULT] = SOUND_ZHENGUOZHAN,
}

function playBgSoundHelper(page)
  local sounds = CSoundMgr:instance()
  local sound = music[page] or SOUND_BEIJINGMAIN
  if not sounds:CanChangeBgSound() then return end     -- a fight has its own
  if sound ~= sounds:GetPlayingBgSound() or not sounds:IsBackgroundSoundPlaying() then sounds:PlayBackgroundSound(sound, true) end
end
