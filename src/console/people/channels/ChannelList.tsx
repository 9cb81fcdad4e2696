/*
 * Draws the channel pane of the console: a heading with a count, a search, two filters, and the
 * rows with a way to load more. It keeps no state of its own. The search text and the filters come
 * in through `view` and the rows through `list`, while changes go out as a partial location
 * through `onChange` or as a whole channel through `onChoose`. A newly picked filter therefore
 * shows only once the caller hands back a changed `view`.
 */
import type { AdminChannel } from "../../../contracts/console/channels";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { keysOf } from "../../../lib/keys-of";
import { uniqueBy } from "../../../lib/unique-by";
import { ChoiceSelect } from "../../../ui/ChoiceSelect";
import { LoadFailure } from "../../../ui/LoadFailure";
import { Loading } from "../../../ui/Loading";
import { MoreRows } from "../../../ui/MoreRows";
import type { List } from "../../../ui/useListLoader";
import { ConsoleList } from "../../frame/ConsoleList";
import { ConsoleListItem } from "../../frame/ConsoleListItem";
import { ConsolePane } from "../../frame/ConsolePane";
import { ConsoleSearch } from "../../frame/ConsoleSearch";
import type { ChannelAdminLocation } from "./channel-admin-location";

/**
 * The keys double as the option values, and the `Record` type makes a visibility without a label a
 * compile error.
 */
const visibilityFilters: Record<ChannelAdminLocation["visibility"], KnownText> = {
  "": "전체 공개 범위",
  public: "공개",
  private: "비공개",
};

const archiveFilters: Record<ChannelAdminLocation["archiveFilter"], KnownText> = {
  "": "전체 보관 상태",
  active: "사용 중",
  archived: "보관됨",
};

interface ChannelListProps {
  view: ChannelAdminLocation;
  /** Nothing until it is known. */
  teamName: string | undefined;
  list: List<AdminChannel>;
  /**
   * Null while no channel is chosen; no row is marked then.
   */
  chosenId: string | null;
  /**
   * Takes only the fields that change, so one filter can be set without repeating the rest of the
   * view.
   */
  onChange: (change: Partial<ChannelAdminLocation>) => void;
  onChoose: (channel: AdminChannel) => void;
}

/** The channels that match the filters. */
export function ChannelList({ view, teamName, list, chosenId, onChange, onChoose }: ChannelListProps) {
  const t = useTranslate();
  // One row per id, since the id is also the React key below and keys must not repeat.
  const channels = uniqueBy(list.rows, ({ id }) => id);
  // The organization is named only while no single team is chosen, and an archived channel says so
  // in place of its visibility. A private channel with 12 members in a team named Ops reads "Ops ·
  // 비공개 · 12" in Korean under all teams, and "비공개 · 12" once a team is chosen.
  const describe = ({ organization, archivedAt, visibility, memberCount }: AdminChannel) =>
    [
      ...(view.teamId ? [] : [organization.name]),
      t(archivedAt ? "보관됨" : visibilityFilters[visibility]),
      memberCount.toLocaleString(),
    ].join(" · ");
  // The count is "…" until there are rows, and gets a "+" while a next cursor is left: 100 rows
  // with more to come read "100+". The selects report a plain string, so it is looked up among the
  // filter keys, and an unknown one falls back to no filter. `list.rows && channels` passes on
  // nothing instead of an empty array before the first rows, which keeps "not loaded" apart from
  // "no match".
  return (
    <ConsolePane label={t("채널")}>
      <header className="channel-pane-header">
        <h2>{t("채널")}</h2>
        <span>
          {list.rows ? channels.length.toLocaleString() : "…"}
          {list.nextCursor && "+"}
        </span>
      </header>
      <p className="channel-pane-team">{teamName}</p>
      <ConsoleSearch
        label={t("채널 검색")}
        initial={view.query}
        found={view.query ? list.rows?.length : undefined}
        hasMore={list.nextCursor !== undefined}
        onSearch={(query) => onChange({ query })}
        onAgain={list.refresh}
      />
      <div className="channel-filters">
        <ChoiceSelect
          aria-label={t("공개 범위")}
          value={view.visibility}
          onChoose={(chosen) =>
            onChange({ visibility: keysOf(visibilityFilters).find((one) => one === chosen) ?? "" })
          }
        >
          {keysOf(visibilityFilters).map((value) => (
            <option key={value} value={value}>
              {t(visibilityFilters[value])}
            </option>
          ))}
        </ChoiceSelect>
        <ChoiceSelect
          aria-label={t("보관 상태")}
          value={view.archiveFilter}
          onChoose={(chosen) =>
            onChange({ archiveFilter: keysOf(archiveFilters).find((one) => one === chosen) ?? "" })
          }
        >
          {keysOf(archiveFilters).map((value) => (
            <option key={value} value={value}>
              {t(archiveFilters[value])}
            </option>
          ))}
        </ChoiceSelect>
      </div>
      <LoadFailure of={list}>{t("전체 채널 목록을 불러오지 못했습니다.")}</LoadFailure>
      <ConsoleList rows={list.rows && channels} empty={<p>{t("조건에 맞는 채널이 없습니다.")}</p>}>
        {(channel) => (
          <ConsoleListItem
            key={channel.id}
            icon={channel.visibility === "private" ? "lock" : "message"}
            title={channel.displayName}
            detail={describe(channel)}
            isChosen={channel.id === chosenId}
            onChoose={() => onChoose(channel)}
          />
        )}
      </ConsoleList>
      {list.loading === "first" && <Loading text={t("채널 목록을 불러오는 중…")} shape="cards" />}
      <MoreRows of={list} label={t("채널 더 보기")} />
    </ConsolePane>
  );
}
