import { Button } from "../../../ui/Button";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { pushKindLabels } from "./push-records";

const numbers = new Intl.NumberFormat("ko-KR");

/** The message that a notification has led to. */
export function PushTargetCard() {
  const app = useMobileCore();
  const target = useMobileState((state) => state.pushTarget);
  if (target === undefined) return null;
  return (
    <MobileCard eyebrow="알림 대상 확인됨" title={pushKindLabels[target.kind]}>
      <dl className="mobile-card-facts">
        <dt>대화</dt>
        <dd>{target.conversation.kind === "direct" ? "다이렉트 메시지" : "채널"}</dd>
        <dt>메시지 위치</dt>
        <dd>#{numbers.format(target.message.sequence)}</dd>
      </dl>
      <p>권한 검사를 통과했으며 아래 대화에서 해당 메시지 위치를 열었습니다.</p>
      <Button onClick={() => app.patch({ pushTarget: undefined })}>알림 닫기</Button>
    </MobileCard>
  );
}
