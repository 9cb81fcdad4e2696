/*
 * Shows the fields that a lot game needs before it can start. The component keeps no state: each
 * field builds a whole new setup from the one it was given and hands it to `onChange`, and the new
 * values come back as props. The kind decides which fields there are, and a fortune cookie has
 * none.
 */
import "./MiniGameSetupFields.css";
import type { ChannelMemberUser } from "../../contracts/conversations";
import { kindsWithWinners, type MiniGameKind } from "../../contracts/mini-games";
import { useTranslate } from "../../language/useTranslate";
import { FortuneCookie } from "../results/FortuneCookie";
import { CountField } from "./CountField";
import { ParticipantPicker } from "./ParticipantPicker";
import { chooseParticipants, getMaxTeams, getMaxWinners, type MiniGameSetup, minTeams } from "./setup";

interface MiniGameSetupFieldsProps {
  kind: MiniGameKind;
  eligible: readonly ChannelMemberUser[];
  setup: MiniGameSetup;
  onChange: (setup: MiniGameSetup) => void;
}

/** Who takes part in a game, and for how many prizes or teams. */
export function MiniGameSetupFields({ kind, eligible, setup, onChange }: MiniGameSetupFieldsProps) {
  // The hook stands above the early return, so it is called for every kind.
  const t = useTranslate();
  if (kind === "fortune_cookie") {
    return (
      <div className="mini-game-cookie">
        <FortuneCookie />
        <p>{t("쿠키 안에 오늘의 작은 행운이 들어 있습니다.")}</p>
        <small>{t("결과는 현재 대화에 바로 공유됩니다.")}</small>
      </div>
    );
  }
  // A new choice of people goes through chooseParticipants with the old setup, whereas the counts
  // replace a single field and copy the rest. Both upper limits are worked out from the setup on
  // each render, so they follow the people chosen.
  return (
    <>
      <ParticipantPicker
        people={eligible}
        chosenIds={setup.participantUserIds}
        onChange={(ids) => onChange(chooseParticipants(setup, ids))}
      />
      {kindsWithWinners.includes(kind) && (
        <CountField
          label={t("당첨 인원")}
          min={1}
          max={getMaxWinners(setup)}
          value={setup.winnerCount}
          onChange={(winnerCount) => onChange({ ...setup, winnerCount })}
        />
      )}
      {kind === "team_split" && (
        <CountField
          label={t("팀 수")}
          min={minTeams}
          max={getMaxTeams(setup)}
          value={setup.teamCount}
          onChange={(teamCount) => onChange({ ...setup, teamCount })}
        />
      )}
    </>
  );
}
