/*
 * Shows the form fields with state behind them, so that they can be typed into and switched.
 * Several samples share one state on purpose of comparison: level runs through the select, the
 * cards, the toggle buttons and the check row, and a change in one is seen in the others. Fields
 * with a fixed value show a single look, such as disabled or empty. State lives in this component
 * alone and is back at its start after a reload.
 */
import { useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { ChannelIdField } from "../ChannelIdField";
import { CheckRow } from "../CheckRow";
import { Chips } from "../Chips";
import { ChoiceCards } from "../ChoiceCards";
import { DateField } from "../DateField";
import { Disclosure } from "../Disclosure";
import { SearchField } from "../SearchField";
import { SelectField } from "../SelectField";
import { SwitchRow } from "../SwitchRow";
import { TextAreaField } from "../TextAreaField";
import { TextField } from "../TextField";
import { ToggleButtons } from "../ToggleButtons";
import { Sample, Section } from "./Sample";
import { people } from "./samples";

export function FieldSamples() {
  // Needed only for the chips' removal label, which is built from a name and given in both
  // languages; the other labels are plain Korean texts and stay so when the language changes.
  const t = useTranslate();
  // The disabled e-mail field is handed setName too, but its value is fixed, so it shows the same
  // address whatever the name is.
  const [name, setName] = useState("디자인 협업");
  // Keeps to the signs that the help text names: small letters and an underscore.
  const [id, setId] = useState("design_room");
  const [day, setDay] = useState("2027-01-15");
  // Starts empty so that the placeholder is seen and the count begins at the bottom of its 250.
  const [purpose, setPurpose] = useState("");
  // Starts filled, which gives the first search field something to clear. The second one is held
  // at an empty value but shares the setter, so what is typed there turns up in the first.
  const [query, setQuery] = useState("서연");
  // The check row knows only on and off, while this has three values: "mentions" counts as
  // checked, the first toggle makes it "none", and the next makes it "all", not "mentions" again.
  // The values must stay the same in all the option lists below.
  const [level, setLevel] = useState<"all" | "mentions" | "none">("mentions");
  // The second switch shows the opposite of the first: with true the first is on and the second
  // off, and pressing either one flips both.
  const [on, setOn] = useState(true);
  // Open from the start, or the check row inside would be hidden at first sight.
  const [isOpen, setOpen] = useState(true);
  // slice makes a copy, so the shared people stay whole. Removing a chip filters by id; nothing
  // here adds one back, so three removals leave the empty list to look at.
  const [chosen, setChosen] = useState(people.slice(0, 3));
  return (
    <Section title="Fields">
      <Sample name="TextField, ChannelIdField, DateField">
        <TextField label="채널 이름" value={name} onChange={setName} maxLength={120} />
        <ChannelIdField
          label="채널 ID"
          help="영문 소문자, 숫자, 밑줄, 하이픈만 사용할 수 있어요."
          value={id}
          onChange={setId}
        />
        <TextField label="이메일" value="seoyeon@pellora.test" disabled onChange={setName} />
        <DateField type="date" label="마감일" value={day} onChange={setDay} />
      </Sample>
      <Sample name="TextAreaField, counted; SelectField">
        <TextAreaField
          label="채널 목적"
          note="선택 사항"
          rows={4}
          maxLength={250}
          counted
          placeholder="예: 배포 일정과 릴리스 공지"
          value={purpose}
          onChange={setPurpose}
        />
        <SelectField
          label="공개 범위"
          help="비공개 전환 후에도 현재 구성원은 유지됩니다."
          value={level}
          onChange={setLevel}
          options={[
            { value: "all", label: "공개 채널" },
            { value: "mentions", label: "비공개 채널" },
            { value: "none", label: "아주 긴 이름을 가진 선택지는 칸 안에서 말줄임표로 끝나야 합니다" },
          ]}
        />
      </Sample>
      <Sample name="SearchField, Chips">
        <SearchField
          label="이름 또는 이메일 검색"
          value={query}
          onChange={setQuery}
          clearLabel="검색 지우기"
        />
        <SearchField label="이름 또는 이메일 검색" value="" onChange={setQuery} />
        <Chips
          label="선택한 구성원"
          chips={chosen.map((person) => ({ id: person.id, label: person.displayName }))}
          describeRemoval={(chip) => t(`${chip.label} 선택 해제`, `Remove ${chip.label}`)}
          onRemove={(removed) => setChosen(chosen.filter((person) => person.id !== removed))}
        />
      </Sample>
      <Sample name="SwitchRow">
        <div>
          <SwitchRow
            title="새 메시지 알림"
            description="참여 중인 채널의 새 메시지를 알림함에 표시합니다."
            checked={on}
            onChange={setOn}
          />
          <SwitchRow title="알림 소리" checked={!on} onChange={() => setOn(!on)} />
          <SwitchRow title="맞춤법 검사" checked disabled onChange={setOn} />
        </div>
      </Sample>
      <Sample name="ChoiceCards">
        <ChoiceCards
          label="알림 수준"
          value={level}
          onChange={setLevel}
          choices={[
            { value: "all", title: "모든 새 메시지", description: "이 채널의 모든 새 메시지를 알립니다." },
            {
              value: "mentions",
              title: "나를 멘션한 메시지",
              description: "내 표시 이름을 멘션한 메시지만 알립니다.",
            },
            { value: "none", title: "알림 받지 않음", description: "이 채널의 배너와 소리를 끕니다." },
          ]}
        />
      </Sample>
      <Sample name="ToggleButtons, CheckRow, Disclosure">
        <ToggleButtons
          label="알림 수준"
          value={level}
          onChange={setLevel}
          choices={[
            { value: "all", label: "모두" },
            { value: "mentions", label: "멘션" },
            { value: "none", label: "없음" },
          ]}
        />
        <Disclosure summary="받을 곳" isOpen={isOpen} onToggle={setOpen}>
          <CheckRow
            title="데스크톱"
            detail="배너와 소리"
            checked={level !== "none"}
            onToggle={() => setLevel(level === "none" ? "all" : "none")}
          />
        </Disclosure>
      </Sample>
      <Sample name="Bare controls">
        <div className="kit-line">
          <label className="kit-line">
            <input type="checkbox" defaultChecked /> 요약 함께 보기
          </label>
          <label className="kit-line">
            <input type="radio" name="bare" defaultChecked /> 표시
          </label>
          <label className="kit-line">
            <input type="radio" name="bare" /> 숨김
          </label>
          <a href="#links">원본 메시지 보기</a>
        </div>
      </Sample>
    </Section>
  );
}
