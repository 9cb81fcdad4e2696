import "./QuickSwitcherDialog.css";
import { useMemo, useState } from "react";
import { listDirectMessageCandidates } from "../../api/conversations";
import type {
  Channel,
  CreateDirectConversationRequest,
  DirectConversation,
} from "../../contracts/conversations";
import type { PresenceStatus } from "../../contracts/presence";
import { useTranslate } from "../../language/useTranslate";
import {
  buildQuickSwitcherEntries,
  type CandidateEntry,
  type QuickSwitcherEntry,
} from "../../lib/quick-switcher";
import { Dialog } from "../../ui/Dialog";
import { EmptyState } from "../../ui/EmptyState";
import { Notice } from "../../ui/Notice";
import { SearchField } from "../../ui/SearchField";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { useOptionList } from "../../ui/useOptionList";
import { arrangeOptions } from "./arrange-options";
import { SwitcherHints } from "./SwitcherHints";
import { SwitcherList } from "./SwitcherList";

interface QuickSwitcherDialogProps {
  channels: Channel[];
  directMessages: DirectConversation[];
  currentUserId: string;
  currentUserAccountId: string;
  selectedChannelId: string | undefined;
  selectedDirectMessageId: string | undefined;
  organizationName: string;
  presence: Readonly<Record<string, PresenceStatus>>;
  onClose: () => void;
  /** Opens a conversation that there is. */
  onSelect: (entry: QuickSwitcherEntry) => void;
  /** Begins one; ends when it is open. */
  onCreateDirectMessage: (request: CreateDirectConversationRequest) => Promise<unknown>;
  onOpenKeyboardShortcuts: () => void;
}

/** Takes the person to any conversation by a part of its name. */
export function QuickSwitcherDialog(props: QuickSwitcherDialogProps) {
  const t = useTranslate();
  const { channels, directMessages, currentUserId, currentUserAccountId, onClose } = props;
  const { selectedChannelId, selectedDirectMessageId } = props;
  const [query, setQuery] = useState("");
  const [wasSearched, setSearched] = useState(false);
  if (query.trim() !== "" && !wasSearched) setSearched(true);
  const candidates = useAnswer(wasSearched ? "people" : undefined, listDirectMessageCandidates);

  const entries = useMemo(
    () =>
      buildQuickSwitcherEntries({
        channels,
        directMessages,
        directMessageCandidates: candidates.answer,
        currentUserId,
        currentUserAccountId,
        selectedChannelId,
        selectedDirectMessageId,
      }),
    [
      channels,
      directMessages,
      candidates.answer,
      currentUserId,
      currentUserAccountId,
      selectedChannelId,
      selectedDirectMessageId,
    ],
  );
  const { groups, options } = useMemo(() => arrangeOptions(entries, query), [entries, query]);

  const start = useAction(
    ({ id }: CandidateEntry) => props.onCreateDirectMessage({ participantUserIds: [id] }),
    () => t("다이렉트 메시지를 만들지 못했습니다."),
    onClose,
  );
  function choose(index: number) {
    const entry = options[index];
    if (entry === undefined || start.busy) return;
    if (entry.kind !== "candidate") return props.onSelect(entry);
    void start.run(entry);
  }

  const list = useOptionList({
    id: "quick-switcher",
    label: t("대화 목록"),
    count: options.length,
    query,
    onChoose: choose,
  });
  const error =
    start.error ?? (candidates.failure ? t("사용자 검색 범위를 불러오지 못했습니다.") : undefined);

  return (
    <Dialog
      escape="own"
      title={t("대화 찾기")}
      description={t("이름을 입력해 찾고, 방향키로 이동한 다음 Enter로 선택하세요.")}
      onClose={onClose}
      footer={<SwitcherHints onOpenKeyboardShortcuts={props.onOpenKeyboardShortcuts} />}
    >
      <div className="quick-switcher">
        <SearchField
          {...list.fieldProps}
          autoFocus
          label={t("채널, 다이렉트 메시지 또는 사용자 찾기")}
          clearLabel={t("검색어 지우기")}
          value={query}
          onChange={setQuery}
          onKeyDown={list.handleKey}
        />
        {error && <Notice kind="danger">{error}</Notice>}
        <SwitcherList
          groups={groups}
          list={list}
          startingKey={start.running?.[0].key}
          presence={props.presence}
          organizationName={props.organizationName}
          ownAccountKey={currentUserAccountId}
        />
        {options.length === 0 &&
          (candidates.isPending ? (
            <EmptyState
              icon="search"
              title={t("사용자를 불러오는 중…")}
              text={t("서버의 다이렉트 메시지 정책에 따라 검색합니다.")}
            />
          ) : (
            <EmptyState
              icon="search"
              title={t("일치하는 채널, 다이렉트 메시지 또는 사용자가 없습니다.")}
              text={t("다른 이름이나 키워드로 검색해 보세요.")}
            />
          ))}
      </div>
    </Dialog>
  );
}
