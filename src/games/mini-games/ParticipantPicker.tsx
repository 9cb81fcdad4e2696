/*
 * Lists people with a tick for each and one button that chooses or clears them all. The chosen ids
 * belong to the parent, and each change reports a complete new list.
 */
import "./ParticipantPicker.css";
import type { ChannelMemberUser } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { PersonRow } from "../../ui/PersonRow";

interface ParticipantPickerProps {
  people: readonly ChannelMemberUser[];
  /** In the order in which they were chosen. */
  chosenIds: readonly string[];
  onChange: (chosenIds: readonly string[]) => void;
}

/** Chooses who takes part. */
export function ParticipantPicker({ people, chosenIds, onChange }: ParticipantPickerProps) {
  const t = useTranslate();
  // Comparing the lengths is enough as long as the ids are distinct and all belong to `people`: 5
  // of 5 turns the button into the one that clears.
  const isEverybody = chosenIds.length === people.length;
  return (
    <fieldset className="mini-game-participants">
      <legend className="visually-hidden">{t("참여 구성원")}</legend>
      <header>
        <h3>{t("참여 구성원")}</h3>
        <span>{t(`${chosenIds.length}명 선택`, `${chosenIds.length} selected`)}</span>
        <Button small kind="quiet" onClick={() => onChange(isEverybody ? [] : people.map(({ id }) => id))}>
          {t(isEverybody ? "전체 해제" : "전체 선택")}
        </Button>
      </header>
      <div className="mini-game-participant-list">
        {people.map(({ id, displayName }) => (
          <PersonRow
            key={id}
            person={{ id, displayName }}
            checked={chosenIds.includes(id)}
            onToggle={(_, isChosen) =>
              onChange(isChosen ? [...chosenIds, id] : chosenIds.filter((chosen) => chosen !== id))
            }
          />
        ))}
      </div>
    </fieldset>
  );
}
