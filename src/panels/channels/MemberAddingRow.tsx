import "./MemberAddingRow.css";
import { useState } from "react";
import type { ChannelMemberUser, ChannelRole } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { SelectField } from "../../ui/SelectField";

interface MemberAddingRowProps {
  /** Everybody who is not in the channel yet. */
  people: readonly ChannelMemberUser[];
  canManageRoles: boolean;
  isBusy: (userId: string) => boolean;
  onAdd: (userId: string, role: ChannelRole) => void;
}

/** Adds one person to a channel in a role. Bots are members at most. */
export function MemberAddingRow({ people, canManageRoles, isBusy, onAdd }: MemberAddingRowProps) {
  const t = useTranslate();
  const [chosenId, setChosenId] = useState<string>();
  const [chosenRole, setChosenRole] = useState<ChannelRole>("member");
  const person = people.find(({ id }) => id === chosenId) ?? people[0];
  if (!person) return null;
  const hasChoice = canManageRoles && person.kind !== "bot";
  const role = hasChoice ? chosenRole : "member";
  const roles = [
    { value: "member", label: t("구성원", "Member") },
    { value: "manager", label: t("채널 관리자") },
  ] as const;
  return (
    <div className="member-adding-row" data-subject={person.id}>
      <SelectField
        label={t("구성원 추가")}
        options={people.map(({ id, displayName }) => ({ value: id, label: displayName }))}
        value={person.id}
        onChange={setChosenId}
      />
      <SelectField
        label={t("새 구성원 역할")}
        options={hasChoice ? roles : roles.slice(0, 1)}
        disabled={!hasChoice}
        value={role}
        onChange={setChosenRole}
      />
      <Button
        disabled={isBusy(person.id)}
        onClick={({ currentTarget }) => {
          // The button is for somebody else as soon as this one is added: Enter must not add them, too.
          currentTarget.parentElement?.querySelector("select")?.focus();
          onAdd(person.id, role);
        }}
      >
        {t("추가")}
      </Button>
    </div>
  );
}
