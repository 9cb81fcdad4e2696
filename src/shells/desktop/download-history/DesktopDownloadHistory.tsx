/*
 * Shows a title bar button with the count of running downloads and, once opened, a popover listing
 * them. The list comes from the desktop bridge, is checked by readDownloads, and is asked for
 * again on opening and whenever the bridge reports a change. Rows and the clear button send their
 * actions back through the same bridge. The list opens by click or by a shell command, and the
 * command also has to remember where the focus was, so that closing can return it.
 */
import "./DesktopDownloadHistory.css";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useCore } from "../../../core/context";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { type DownloadAction, getDesktopBridge } from "../../../lib/desktop";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { CountBadge } from "../../../ui/CountBadge";
import { HeaderButton } from "../../../ui/HeaderButton";
import { IconButton } from "../../../ui/IconButton";
import { Popover } from "../../../ui/Popover";
import { useAction } from "../../../ui/useAction";
import { useAnswer } from "../../../ui/useAnswer";
import { DownloadHistoryRow } from "./DownloadHistoryRow";
import { readDownloads } from "./download-entries";

/**
 * The Record type demands a text for each action, so a new DownloadAction does not compile until
 * it has one here.
 */
const failures: Record<DownloadAction, KnownText> = {
  open: "파일이 이동·삭제되었거나 열 수 없습니다. 저장 위치를 확인해 주세요.",
  show: "파일이 이동·삭제되었거나 열 수 없습니다. 저장 위치를 확인해 주세요.",
  cancel: "다운로드 작업을 처리하지 못했습니다. 다시 시도해 주세요.",
  clear: "다운로드 작업을 처리하지 못했습니다. 다시 시도해 주세요.",
};

/** What the app has downloaded from this server, behind a button of the title bar. */
export function DesktopDownloadHistory() {
  const t = useTranslate();
  const core = useCore();
  const button = useRef<HTMLButtonElement>(null);
  /** Where somebody was busy in a dialog, from which nothing behind it is in reach. */
  const place = useRef<HTMLElement>(null);
  const [isOpen, setOpen] = useState(false);
  // Without a bridge, or with one that lacks getDownloads, readDownloads receives undefined and
  // throws, so the failure text appears rather than an empty list.
  const list = useAnswer("downloads", async () => readDownloads(await getDesktopBridge()?.getDownloads?.()));
  // Empty while loading as well, which is why the "no files" text below tests list.answer itself.
  const entries = list.answer ?? [];
  const action = useAction(
    async (kind: DownloadAction, id?: string) => getDesktopBridge()?.downloadAction?.(kind, id),
    (_, kind: DownloadAction, id?: string) => {
      const text = t(failures[kind]);
      // Clearing passes no id, so no entry matches and the message goes out without a file name.
      const name = entries.find((entry) => entry.id === id)?.fileName;
      // Another program may take its time, and the list is closed by then.
      if (!isOpen) core.notify({ text: name ? `${name} · ${text}` : text });
      return text;
    },
    list.reload,
  );
  const open = () => {
    // An error from the last time would otherwise still stand above the fresh list.
    action.setError(undefined);
    list.reload();
    setOpen(true);
  };
  // The popover calls this when it closes by itself. Focus moves only if a place in a dialog was
  // noted; otherwise it stays where the reader has put it.
  const leave = () => {
    setOpen(false);
    place.current?.focus();
    place.current = null;
  };
  // The button takes the focus first, then leave may pass it on to the noted place. In the reverse
  // order the button would take it away from the dialog.
  const close = () => {
    button.current?.focus();
    leave();
  };
  // As an effect event this reads the current isOpen without making the effect below subscribe
  // anew each time the list opens or closes.
  const openByCommand = useEffectEvent(() => {
    // Has to be read before the button takes the focus. If the list is already open, a repeated
    // command keeps the place noted first.
    const focused = document.activeElement;
    if (!isOpen && focused instanceof HTMLElement && focused.closest('[role="dialog"]'))
      place.current = focused;
    open();
    // From here Tab leads into the list.
    button.current?.focus();
  });

  useEffect(() => {
    const bridge = getDesktopBridge();
    // Either entry may be undefined, in a browser or under a shell without that listener; the
    // cleanup then skips it.
    const stops = [
      bridge?.onDownloadsChanged?.(list.reload),
      bridge?.onDesktopShellCommand?.((command) => {
        if (command === "download-history") openByCommand();
      }),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [list.reload]);

  // Also locks the clear button: with 3 entries and 1 active there are 2 to clear, while equal
  // numbers, including 0 and 0, leave nothing.
  const activeCount = entries.filter(({ active }) => active).length;
  const error = action.error ?? (list.failure && t("다운로드 목록을 불러오지 못했습니다. 다시 열어 주세요."));
  return (
    <>
      <HeaderButton
        ref={button}
        icon="download"
        label={
          activeCount > 0
            ? t(
                `다운로드 항목 보기 · ${activeCount}개 진행 중`,
                `Show downloads · ${activeCount} in progress`,
              )
            : t("다운로드 항목 보기")
        }
        title={`${t("다운로드 항목 보기")} (Ctrl/⌘+J)`}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={isOpen ? close : open}
      >
        <CountBadge count={activeCount} />
      </HeaderButton>
      {isOpen && (
        <Popover anchor={button} onClose={leave} label={t("다운로드")} className="download-history">
          <header>
            <h2>{t("다운로드")}</h2>
            <Button
              small
              kind="quiet"
              title={t("완료·중단된 목록만 지웁니다. 실제 파일은 삭제되지 않습니다.")}
              disabled={action.busy || entries.length === activeCount}
              onClick={() => void action.run("clear")}
            >
              {t("모두 지우기")}
            </Button>
            <IconButton icon="close" label={t("다운로드 목록 닫기")} onClick={close} />
          </header>
          {error && <Callout kind="danger">{error}</Callout>}
          {list.answer?.length === 0 ? (
            <p className="download-history-empty">{t("다운로드한 파일이 없습니다.")}</p>
          ) : (
            <ul>
              {entries.map((entry) => (
                <DownloadHistoryRow key={entry.id} entry={entry} disabled={action.busy} onAct={action.run} />
              ))}
            </ul>
          )}
          <footer>{t("최근 100개 기록 · 현재 서버")}</footer>
        </Popover>
      )}
    </>
  );
}
