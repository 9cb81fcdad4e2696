/*
 * Shows buttons, badges, avatars and callouts side by side in their variants. Two pieces are live:
 * the save action drives the first ActionButton, and the favorite flag drives the star button. The
 * rest gets fixed props, so that disabled, busy and urgent looks stand there without a click. The
 * avatars take their people from the shared samples, whose order matters here.
 */
import { useState } from "react";
import { pause } from "../../lib/pause";
import { ActionButton } from "../ActionButton";
import { BotBadge } from "../BotBadge";
import { Button } from "../Button";
import { Callout } from "../Callout";
import { CountBadge } from "../CountBadge";
import { IconButton } from "../IconButton";
import { MessagePriorityLabel } from "../MessagePriorityLabel";
import { PersonAvatar } from "../PersonAvatar";
import { ShortcutKeys } from "../ShortcutKeys";
import { Spinner } from "../Spinner";
import { useAction } from "../useAction";
import { Sample, Section } from "./Sample";
import { people } from "./samples";

export function ControlSamples() {
  // The task is nothing but a pause, long enough for the busy label to be read once the first
  // ActionButton is pressed. The second function, which words a failure, returns an empty text,
  // and no save.error is shown in this section. The ActionButton next to it has busy set for good,
  // so that both looks can be compared at any time.
  const save = useAction(
    () => pause(1_200),
    () => "",
  );
  // Feeds both filled and aria-pressed of the star button, so that what is drawn and what is
  // announced change together. Starting with true shows the pressed look at once; a click turns it
  // to false and the next one back.
  const [favorite, setFavorite] = useState(true);
  // The avatar sizes are picked by position: person 0 is large, 1 normal, 2 small. Since slice(0,
  // 3) matches the three sizes, the "small" behind ?? is not reached; it gives the type a value
  // for an index outside the list, and would catch a fourth person if the slice grew. The counts
  // 99 and 100 stand next to each other to show the step from two digits to three.
  return (
    <Section title="Controls">
      <Sample name="Button: primary, plain, danger, quiet">
        <div className="kit-line">
          <Button kind="primary">변경사항 저장</Button>
          <Button>취소</Button>
          <Button kind="danger">삭제</Button>
          <Button kind="quiet">필터 초기화</Button>
        </div>
        <div className="kit-line">
          <Button kind="primary" disabled>
            변경사항 저장
          </Button>
          <Button disabled>취소</Button>
          <Button kind="danger" disabled>
            삭제
          </Button>
          <Button kind="quiet" disabled>
            필터 초기화
          </Button>
        </div>
      </Sample>
      <Sample name="Button with icon, small, pressed · ActionButton">
        <div className="kit-line">
          <Button icon="person-plus">구성원 추가</Button>
          <Button
            icon="star"
            filled={favorite}
            aria-pressed={favorite}
            onClick={() => setFavorite(!favorite)}
          >
            즐겨찾기
          </Button>
          <Button small>관리</Button>
        </div>
        <div className="kit-line">
          <ActionButton kind="primary" busy={save.busy} busyLabel="저장 중…" onClick={() => void save.run()}>
            저장
          </ActionButton>
          <ActionButton kind="primary" busy busyLabel="저장 중…">
            저장
          </ActionButton>
        </div>
      </Sample>
      <Sample name="IconButton · Spinner">
        <div className="kit-line">
          <IconButton icon="search" label="검색" />
          <IconButton icon="bell" label="알림" aria-expanded />
          <IconButton icon="bookmark" filled label="나중에 보기" aria-pressed />
          <IconButton icon="more-horizontal" label="더보기" />
          <IconButton icon="trash" label="삭제" disabled />
          <Spinner />
          <Spinner size={24} />
        </div>
      </Sample>
      <Sample name="PersonAvatar: large, normal, small">
        <div className="kit-line">
          {people.slice(0, 3).map((person, index) => (
            <PersonAvatar
              key={person.id}
              person={person}
              presence={person.presence}
              size={(["large", "normal", "small"] as const)[index] ?? "small"}
            />
          ))}
        </div>
      </Sample>
      <Sample name="Badges and labels">
        <div className="kit-line">
          <CountBadge count={3} />
          <CountBadge count={99} />
          <CountBadge count={100} urgent />
          <CountBadge count={1} urgent />
          <span>
            배포 알림 <BotBadge author={{ kind: "bot" }} />
          </span>
          <MessagePriorityLabel priority="urgent" />
          <MessagePriorityLabel priority="important" />
        </div>
        <div className="kit-line">
          <ShortcutKeys keys={["Ctrl", "Shift", "K"]} />
          <ShortcutKeys keys={["Esc"]} />
          <ShortcutKeys keys={["1-9"]} />
        </div>
      </Sample>
      <Sample name="Callout">
        <Callout>대화 필터는 메시지와 파일에 적용됩니다. 메일은 내 메일함에서 검색합니다.</Callout>
        <Callout kind="success">변경사항을 저장했습니다.</Callout>
        <Callout kind="warning">이 기기는 아직 연결되지 않았습니다.</Callout>
        <Callout kind="danger" onRetry={() => {}}>
          구성원 목록을 불러오지 못했습니다.
        </Callout>
      </Sample>
      <Sample name="An area that is always dark: color-scheme: dark">
        <div className="kit-dark">
          <IconButton icon="download" label="다운로드" />
          <IconButton icon="close" label="닫기" />
          <Button kind="primary">열기</Button>
          <Button>취소</Button>
        </div>
      </Sample>
    </Section>
  );
}
