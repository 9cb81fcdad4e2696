import { useCore, useSlice } from "../core/context";
import { returnToConversation } from "../core/navigation/navigate";
import { isConversationCovered } from "../core/navigation/view";
import { useTranslate } from "../language/useTranslate";
import { Button } from "../ui/Button";
import { EmptyState } from "../ui/EmptyState";
import { useRouteScreen } from "./useRouteScreen";

/** Says that the address names a screen that this client does not have, and leads back to the conversation. */
export function AbsentScreen() {
  const t = useTranslate();
  const core = useCore();
  const isCovered = useSlice(({ view }) => isConversationCovered(view));
  const screen = useRouteScreen();
  if (!isCovered || screen !== undefined) return null;
  return (
    <section className="conversation">
      <EmptyState
        icon="info"
        title={t("아직 사용할 수 없는 화면입니다.")}
        text={t("주소가 가리키는 화면이 이 버전에는 없습니다.")}
      >
        <Button onClick={() => returnToConversation(core)}>{t("대화로 돌아가기")}</Button>
      </EmptyState>
    </section>
  );
}
