/*
 * Lists the fixed rules for group meetings as plain text in a card. It takes no props, loads
 * nothing and offers no control, so a change to the rules themselves has to be followed here by
 * hand.
 */
import { useTranslate } from "../../language/useTranslate";
import { ConsoleCard } from "../frame/ConsoleCard";

/** What holds for every group meeting, and cannot be changed. */
export function MeetingRules() {
  // The translation is this card's only input, so it redraws with the language alone.
  const t = useTranslate();
  return (
    <ConsoleCard title={t("회의 운영 정책")}>
      <ul className="console-points">
        <li>
          {t(
            "회의 생성과 호스트 시작은 로그인한 사용자만 가능합니다. 초대받은 외부 참가자는 계정 로그인 없이 회의 비밀번호로 입장합니다.",
          )}
        </li>
        <li>
          {t(
            "회의 비밀번호는 필수이며 해제할 수 없습니다. Pellora에서 참여하면 로그인한 프로필을 전달합니다.",
          )}
        </li>
        <li>
          {t(
            "기록 기능이 적용된 회의 서버는 전체 채팅·생성된 전사를 종료 후 90일간 암호화 보관하고 만료 시 자동 삭제합니다. 생성자·실제 참가자 중 현재 채널·DM에 접근할 수 있는 사용자만 조회합니다. 비공개 채팅과 음성·영상 원본은 보관하지 않습니다.",
          )}
        </li>
        <li>
          {t(
            "위 보안·보관 정책은 고정 정책입니다. 1:1 음성·화상 통화는 별도 ‘음성·화상 통화’ 메뉴에서 설정합니다.",
          )}
        </li>
      </ul>
    </ConsoleCard>
  );
}
