/*
 * Lets a person pick the conversation a message goes to, by click or by Enter in the search field,
 * and shows a preview of the message above the list. The team yields the targets, the query
 * narrows them, and both ways of choosing end in the same forward action. The message is looked up
 * again on each render, so the preview and what is sent follow an edit, and a deletion blocks both
 * ways.
 */
import "./ForwardMessageDialog.css";
import { useMemo, useRef, useState } from "react";
import { HttpError } from "../../api/request";
import type { Message } from "../../contracts/messages";
import { useCore, useSlice } from "../../core/context";
import { findMessage } from "../../core/messages/timeline";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import type { PostTarget } from "../../core/team/posting-rights";
import { listPostTargets } from "../../core/team/rights";
import { tellChannelsApart } from "../../core/team/tell-apart";
import { useLanguage, useProductName, useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { EmptyState } from "../../ui/EmptyState";
import { SearchField } from "../../ui/SearchField";
import { useClosingAction } from "../../ui/useClosingAction";
import { readPlainText } from "../markdown/plain-text";
import { describeChannelSystemEvent } from "../message/system-events";
import { ForwardTargetRow } from "./ForwardTargetRow";
import { findMeantTarget, findTargets, mostTargets } from "./find-targets";
import { forwardMessage } from "./forward-message";

/** Passes a message on to another conversation. */
export function ForwardMessageDialog({ message: chosen }: { message: Message }) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  const close = useDialogClose();
  const team = useSlice((state) => state.team);
  // The initializer runs on the first render only, so the watch begins when the dialog opens and
  // the same function serves all later renders.
  const [renew] = useState(() => core.messageChanges.watch());
  // Its author may change or delete it while the dialog is open. What the page was not told of then, the conversation shows.
  const shown = useSlice((state) => findMessage(state, chosen.id));
  const [current] = shown ? [shown] : renew([chosen]);
  // If nothing current is left, the message as chosen still supplies the author for the preview.
  const message = current ?? chosen;
  // Gone means either that no current message came back or that it is marked as deleted. The text
  // about this then takes the place of any error from sending.
  const isGone = current === undefined || current.systemEvent === "deleted";
  const [query, setQuery] = useState("");
  const targets = useMemo(() => {
    // This comes before the listing, so that search, order and the Enter match all work on the
    // same names that the rows show.
    const channels = tellChannelsApart(team.bootstrap.channels);
    return listPostTargets({ ...team, bootstrap: { ...team.bootstrap, channels } });
  }, [team]);
  const found = useMemo(() => findTargets(targets, query, language), [targets, query, language]);
  // A full list may have been cut off or may hold exactly that many, which is why the hint below
  // says only that there may be more.
  const hasMore = found.length === mostTargets;
  // A 403 gets its own text because trying again would not change a missing right; any other
  // failure asks for another try.
  const forward = useClosingAction(
    (target: PostTarget) => forwardMessage(core, message, target),
    (error) =>
      error instanceof HttpError && error.status === 403
        ? t("이 대화에는 메시지를 보낼 권한이 없습니다.")
        : t("메시지를 전달하지 못했습니다. 다시 시도해 주세요."),
    close,
  );
  const list = useRef<HTMLDivElement>(null);
  // When the query leaves several open conversations, nothing is sent and the focus moves to the
  // first enabled row, so that a second, deliberate key press decides. With no such row nothing
  // happens.
  const chooseMeant = () => {
    const target = findMeantTarget(found, query);
    if (target) void forward.run(target);
    else list.current?.querySelector<HTMLElement>("button:enabled")?.focus();
  };

  return (
    <Dialog
      eyebrow={useProductName()}
      title={t("메시지 전달")}
      description={t("전달할 채널이나 다이렉트 메시지를 선택하세요.")}
      busy={forward.busy}
      error={isGone ? t("그동안 삭제된 메시지는 전달할 수 없습니다.") : forward.error}
      onClose={close}
    >
      <blockquote className="forward-message-dialog-preview">
        <p className="forward-message-dialog-author">{message.author.displayName}</p>
        <p className="forward-message-dialog-text">
          {isGone
            ? describeChannelSystemEvent({ ...message, systemEvent: "deleted" }, t)
            : readPlainText(message.text) || t("첨부 파일 메시지")}
        </p>
      </blockquote>
      <SearchField
        autoFocus
        label={t("대화 검색")}
        placeholder={t("채널 또는 다이렉트 메시지 검색")}
        value={query}
        onChange={setQuery}
        onEnter={forward.busy || isGone ? undefined : chooseMeant}
        found={found.length}
        hasMore={hasMore}
      />
      <div ref={list} className="forward-message-dialog-targets">
        {found.length === 0 && <EmptyState icon="search" title={t("검색 결과가 없습니다.")} />}
        {found.map((target) => (
          <ForwardTargetRow
            key={target.id}
            target={target}
            isRunning={target === forward.running?.[0]}
            disabled={forward.busy || isGone}
            onChoose={(one) => void forward.run(one)}
          />
        ))}
        {hasMore && (
          <p className="forward-message-dialog-more">
            {t("대화가 더 있을 수 있습니다. 찾는 대화가 없으면 이름으로 검색해 보세요.")}
          </p>
        )}
      </div>
    </Dialog>
  );
}
