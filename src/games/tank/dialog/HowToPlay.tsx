/*
 * Builds the list of rules to match the version of the battle on show, so that players of an
 * earlier battle read what holds for theirs. The numbers are written into the sentences and not
 * taken from the engine, so a change of the rules has to be made here as well.
 */
import { useTranslate } from "../../../language/useTranslate";
import { useBattle } from "../session/useBattle";
import { KeyGuide } from "./KeyGuide";

/** The rules as players need them; those of an earlier battle differ a little. */
export function HowToPlay() {
  const t = useTranslate();
  // Without a game, or with one that names no version, the rules of version 6 are shown.
  const version = useBattle(({ game }) => game?.gdd?.version ?? 6);
  const craters = () => {
    if (version >= 6) return t("· 주·보조무기 땅 파임 30% 감소 · 피해 범위 유지");
    // Battles before version 5 say nothing about craters; the space that this leaves at the end of
    // the joined line is trimmed below.
    return version === 5 ? t("· 지형 파괴: 주무기 ×2.5 / 보조무기 ×1.65 · 피해 범위 유지") : "";
  };
  const balance = [
    version >= 3 ? t("중심 명중 100% · 중심에서 벗어날수록 피해 감소") : t("직격 +15% · 빗맞으면 피해 감소"),
    t("· 방어·계열 보정 별도"),
    craters(),
  ];
  // Each sentence is also its key in the list, so no two may be the same.
  const sentences = [
    t("한 턴은 기본 20초이며 방 설정에 따라 15·20·30초입니다. 포탄이 날아가는 시간은 빠집니다."),
    version < 5
      ? t("이전 규칙의 대전은 30턴에 종료됩니다.")
      : t("마지막 상대가 탈락할 때까지 턴 제한 없이 이어집니다."),
    t("턴을 세 번 연속으로 넘기거나 시간을 넘기면 항복으로 처리됩니다."),
    t(
      "WASD나 방향키로 움직이고 조준하며, Shift와 함께 누르면 각도가 5°씩 바뀝니다. Space를 누르고 있으면 약 1.22초 동안 충전되고, 떼거나 최대 파워가 되면 발사됩니다.",
    ),
    t(
      "1/2로 무기를, Q로 아이템을 고르고 E로 바로 쓰는 아이템을 사용합니다. 파워를 직접 입력하고 Enter로 발사할 수도 있습니다. 차체가 기울면 실제 발사 방향도 달라집니다.",
    ),
    t("다른 사람의 차례에도 각도와 무기를 미리 고를 수 있습니다."),
    t("바람은 매 턴 새로 붑니다."),
    t("증폭기둥과 파워업은 위력을 1.5배로 높이며 서로 겹치지 않습니다."),
    t("회오리는 포탄을 붙잡고, 눈은 불과 독구름을 없앱니다."),
    version < 3
      ? t("이전 규칙의 대전은 턴 시작에 체력이 감소합니다.")
      : t("체력은 실제 피격·낙하·중독·불·가스·지뢰로만 줄어듭니다."),
    balance.join(" ").trimEnd(),
    t("같은 계열의 공격은 피해가 작습니다."),
    t("아이템은 세 칸까지 가질 수 있고, 실패한 전송탄은 사라지지 않습니다."),
    t("탈락해도 끝까지 볼 수 있습니다."),
    t("창을 접었다가 같은 채널이나 다이렉트 메시지에서 다시 열면 지금 상태로 이어집니다."),
    t("세크윈드는 체력이 절반 이하일 때 위력이 1.5배, 범위가 20 늘어납니다."),
    t("포세이돈은 눈이 오는 동안 위력과 지형 파괴가 25% 늘어납니다."),
    t("팀전은 두 팀의 인원이 같아야 하며, 아군 피해는 방 설정을 따릅니다."),
  ];
  return (
    <div className="tank-lab-help">
      <KeyGuide />
      <ul>
        {sentences.map((sentence) => (
          <li key={sentence}>{sentence}</li>
        ))}
      </ul>
    </div>
  );
}
