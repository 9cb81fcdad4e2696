/*
 * Shows rows of people, a side panel, tabs, thumbnails and the states for loading and for nothing
 * found. Only the selected tab and the checked person are live; other handlers do nothing. People
 * and files come from the shared samples, and some rows are singled out by their id, so those ids
 * must stay in step.
 */
import { useState } from "react";
import { EmptyState } from "../EmptyState";
import { FileThumbnail } from "../FileThumbnail";
import { IconButton } from "../IconButton";
import { Loading } from "../Loading";
import { MoreButton } from "../MoreButton";
import { PersonRow } from "../PersonRow";
import { SidePanel } from "../SidePanel";
import { Tabs } from "../Tabs";
import { Sample, Section } from "./Sample";
import { people, picture, sheet } from "./samples";

/**
 * Stands in wherever a widget wants a handler but the sample has nothing to do, so that the look
 * with a handler is shown.
 */
const nothing = () => {};

export function ListSamples() {
  // Moves the selection only; the thumbnails below stay the same under each tab. Just one tab has
  // a count, to compare it with those without.
  const [tab, setTab] = useState<"all" | "messages" | "files">("messages");
  // Holds one id, not a set: checking "u3" takes the mark from "u2", though the rows look like
  // checkboxes. "u2" is the longest name, so the checked look is tested with little room.
  const [checked, setChecked] = useState("u2");
  // The row after the list repeats "u1" with a detail and a trailing button. It stands outside the
  // map, so its id does not clash with a key. In the second sample "u5" is disabled and tagged as
  // already added.
  return (
    <Section title="Lists and panels">
      <Sample name="SidePanel, PersonRow">
        <div className="kit-panel">
          <SidePanel
            title="멤버"
            subtitle="design-and-brand-guidelines-working-group-2026"
            back={{ label: "채널 정보로 돌아가기", onBack: nothing }}
            onClose={nothing}
          >
            {people.map((person) => (
              <PersonRow
                key={person.id}
                person={person}
                presence={person.presence}
                tag={person.id === "u1" ? "채널 관리자" : undefined}
                title={`${person.displayName} · 프로필 보기`}
                onPress={nothing}
              />
            ))}
            <PersonRow
              person={{ id: "u1", displayName: "김서연" }}
              detail="나"
              trailing={<IconButton icon="more-horizontal" label="더보기" />}
            />
            <MoreButton loading={false} onMore={nothing} />
          </SidePanel>
        </div>
      </Sample>
      <Sample name="PersonRow as checkbox, with second line">
        <div className="kit-card">
          {people.map((person) => (
            <PersonRow
              key={person.id}
              person={person}
              detail={person.title}
              checked={person.id === checked}
              disabled={person.id === "u5"}
              tag={person.id === "u5" ? "추가됨" : undefined}
              onToggle={setChecked}
            />
          ))}
        </div>
      </Sample>
      <Sample name="Tabs, FileThumbnail">
        <Tabs
          label="검색 결과 종류"
          selected={tab}
          onSelect={setTab}
          tabs={[
            { id: "all", label: "전체" },
            { id: "messages", label: "메시지", count: 24 },
            { id: "files", label: "파일" },
          ]}
        />
        <div className="kit-line">
          <FileThumbnail file={picture} />
          <FileThumbnail file={sheet} />
        </div>
      </Sample>
      <Sample name="Loading people">
        <Loading text="구성원을 불러오는 중…" shape="people" />
      </Sample>
      <Sample name="Loading cards, loading fields, loading text">
        <Loading text="파일 목록을 불러오는 중…" shape="cards" />
        <Loading text="채널 정보를 불러오는 중…" shape="fields" />
        <Loading text="검색 중…" />
      </Sample>
      <Sample name="EmptyState">
        <EmptyState
          icon="search"
          title="일치하는 메시지가 없습니다."
          text="다른 검색어나 필터를 사용해 보세요."
        />
      </Sample>
    </Section>
  );
}
