import { useEffect, useEffectEvent, useState } from "react";
import type { AdminChannelCandidatePage } from "../../../contracts/console/channels";
import type { ChannelRole } from "../../../contracts/conversations";
import { useTranslate } from "../../../language/useTranslate";
import { findMeant } from "../../../lib/find-meant";
import { ActionButton } from "../../../ui/ActionButton";
import type { Page } from "../../../ui/ListLoader";
import { MoreRows } from "../../../ui/MoreRows";
import { SearchField } from "../../../ui/SearchField";
import { usePagedList } from "../../../ui/usePagedList";
import { ConsoleAdder } from "../../frame/ConsoleAdder";
import { useAdding } from "../../frame/useAdding";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { useSettled } from "../../frame/useSettled";
import { ChannelRoleSelect } from "./ChannelRoleSelect";

type Candidate = AdminChannelCandidatePage["users"][number];

interface AddChannelMemberProps {
  find: (query: string, cursor: string | undefined) => Promise<Page<Candidate>>;
  /** Changes with the members, who are no candidates any more. */
  scope: number;
  /** Hears why a typed name adds nobody: the next one takes its place. */
  onMissed: ConsoleAction["object"];
  onAdd: (user: Candidate, role: ChannelRole) => Promise<boolean>;
}

/** Finds somebody of the team and takes them into the channel. */
export function AddChannelMember({ find, scope, onMissed, onAdd }: AddChannelMemberProps) {
  const t = useTranslate();
  const [text, setText] = useState("");
  /** Holds for the text that had found them: it comes back when they could not be added, and so do they. */
  const [choice, setChoice] = useState<{ id: string; text: string }>();
  const [wantedRole, setWantedRole] = useState<ChannelRole>("member");
  const query = useSettled(text.trim(), 200);
  const found = usePagedList(query, (cursor) => find(query, cursor));
  const renew = useEffectEvent(found.refresh);
  useEffect(() => {
    if (scope > 0) renew();
  }, [scope]);
  const isSearching = found.loading === "first" || text.trim() !== query;
  // Whoever is looking through the list goes on in it while it is fetched anew.
  const candidates = (text.trim() === query && found.rows) || [];
  // Whoever presses the button means somebody whom they see.
  const chosen =
    candidates.find(({ id }) => id === choice?.id && text === choice.text) ??
    (text.trim() === "" || isSearching
      ? undefined
      : findMeant(candidates, text, ({ displayName }) => displayName));
  const isBot = chosen?.kind === "bot";
  const role = isBot ? "member" : wantedRole;
  const { isAdding, add } = useAdding(text, setText);
  const obstacle = chosen
    ? undefined
    : t(
        candidates.length > 0
          ? "추가할 사용자를 선택하세요."
          : isSearching
            ? "검색 중…"
            : found.failure
              ? "채널에 추가할 사용자를 불러오지 못했습니다."
              : "추가할 사용자가 없습니다.",
      );
  const addChosen = () => {
    onMissed(text.trim(), obstacle);
    if (!chosen) return;
    setChoice(text === "" ? undefined : { id: chosen.id, text });
    void add(() => onAdd(chosen, role));
  };
  return (
    <ConsoleAdder onAdd={addChosen}>
      <SearchField
        label={t("추가할 사용자 검색")}
        placeholder={t("이름 또는 이메일로 검색")}
        value={text}
        onChange={setText}
        isPending={isSearching}
        onEnter={addChosen}
      />
      <select
        aria-label={t("사용자")}
        value={chosen?.id ?? ""}
        disabled={candidates.length === 0}
        onChange={(event) => setChoice({ id: event.target.value, text })}
      >
        {obstacle && <option value="">{obstacle}</option>}
        {candidates.map(({ id, displayName, email, kind }) => (
          <option key={id} value={id}>
            {[displayName, email, ...(kind === "bot" ? [t("봇")] : [])].join(" · ")}
          </option>
        ))}
      </select>
      <ChannelRoleSelect label={t("채널 권한")} value={role} isBot={isBot} onChange={setWantedRole} />
      <ActionButton
        type="submit"
        data-subject={chosen?.id}
        busy={isAdding && !chosen}
        busyLabel={t("추가 중…")}
        disabled={!chosen}
      >
        {t("채널에 추가")}
      </ActionButton>
      {!isSearching && <MoreRows of={found} label={t("검색 결과 더 보기")} />}
    </ConsoleAdder>
  );
}
