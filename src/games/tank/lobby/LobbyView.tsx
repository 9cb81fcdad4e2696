/*
 * Lays out the lobby from parts that each read the battle state for themselves, so nothing is
 * handed down to them. Whether a battle can be created decides between two parts: the mode is
 * picked before there is a lobby, and the waiting room appears once there is one.
 */
import "./LobbyView.css";
import { useTranslate } from "../../../language/useTranslate";
import { useKeptFocus } from "../../../ui/useKeptFocus";
import { canCreate } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { Garage } from "./Garage";
import { LobbyActions } from "./LobbyActions";
import { LobbyIntro } from "./LobbyIntro";
import { ModePicker } from "./ModePicker";
import { RandomTankButton } from "./RandomTankButton";
import { RoomOptions } from "./RoomOptions";
import { SelectionCountdown } from "./SelectionCountdown";
import { TeamPicker } from "./TeamPicker";
import { WaitingRoom } from "./WaitingRoom";

/** Where a battle is opened, joined and set up. */
export function LobbyView() {
  const t = useTranslate();
  // The same test decides in LobbyActions whether to offer creating, so the mode picker and that
  // button come and go together.
  const isNew = useBattle(canCreate);
  // Everything rests until the server has answered, what was pressed too.
  useKeptFocus(useBattle(({ isBusy }) => isBusy));
  return (
    <div className="tank-lobby">
      <LobbyIntro />
      <div className="tank-lobby-setup">
        {isNew && <ModePicker />}
        <RoomOptions />
        <TeamPicker />
      </div>
      <Garage />
      {!isNew && <WaitingRoom />}
      <RandomTankButton />
      <p className="tank-lobby-note">{t("기본 아이템 2장 · 인벤토리 3칸 · 전장 보급 상자 2개")}</p>
      <div className="tank-lobby-actions">
        <SelectionCountdown />
        <LobbyActions />
      </div>
    </div>
  );
}
