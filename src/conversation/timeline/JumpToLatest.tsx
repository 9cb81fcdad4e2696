/*
 * Offers a reader far from the latest message three things: to jump there, to search the open
 * conversation instead, or to close the offer. Nothing here decides when it appears; closing it
 * works through the shared core, not through state of its own.
 */
import "./JumpToLatest.css";
import { useCore } from "../../core/context";
import { jumpToLatest } from "../../core/messages/open";
import { useTranslate } from "../../language/useTranslate";
import { focusSearchField, searchOpenConversation } from "../../panels/search/search";
import { Button } from "../../ui/Button";
import { IconButton } from "../../ui/IconButton";

/** The way back to the latest message, for a reader who is far from it. */
export function JumpToLatest() {
  const t = useTranslate();
  const core = useCore();

  function search() {
    searchOpenConversation(core);
    focusSearchField();
  }

  // Closing takes two steps: the scroll object is told, and farFromLatest is set to false in the
  // timeline slice.
  function dismiss() {
    core.scroll.dismiss();
    core.patch("timeline", { farFromLatest: false });
  }

  return (
    <div className="jump-to-latest">
      <div className="jump-to-latest-toast" role="status">
        <Button kind="quiet" small icon="chevron-down" onClick={() => jumpToLatest(core)}>
          {t("최근 메시지로 이동")}
        </Button>
        <Button kind="quiet" small icon="search" className="jump-to-latest-search" onClick={search}>
          {t("현재 대화 검색")}
        </Button>
        <IconButton icon="close" label={t("닫기")} onClick={dismiss} />
      </div>
    </div>
  );
}
