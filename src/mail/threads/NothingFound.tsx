import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { EmptyState } from "../../ui/EmptyState";
import { chooseMailList } from "../mailbox/list";

/** A search looks through the open folder and account alone, and through what the filter leaves of them. */
export function NothingFound({ unreadOnly = false }: { unreadOnly?: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const searchAll = () => chooseMailList(core, { accountId: undefined, folder: "all", unreadOnly: false });
  return (
    <EmptyState
      icon="mail"
      title={t("검색 결과가 없습니다.")}
      text={t(unreadOnly ? "안 읽은 메일에서만 찾았습니다." : "다른 편지함에 있는 메일일 수 있습니다.")}
    >
      <Button small onClick={searchAll}>
        {t("전체 메일에서 찾기")}
      </Button>
    </EmptyState>
  );
}
