/*
 * Lists the recipients of a mail, with names for those it is sent to and bare addresses for
 * copies. A long list is marked as short by a class until somebody asks for all; the paragraphs
 * hold everybody even then.
 */
import { useState } from "react";
import { toHonestName } from "../../contracts/fields";
import type { MailAddress, MailMessage } from "../../contracts/mail";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";

/** The mail begins below more people than these only for whoever wants to see them all. */
const mostShown = 10;

/**
 * Falls back to the bare address when toHonestName leaves nothing of the name.
 */
function writeAddress({ name, email }: MailAddress): string {
  const honestName = toHonestName(name);
  return honestName ? `${honestName} <${email}>` : email;
}

/** Who got a mail. */
export function MailRecipients({ to, cc }: Pick<MailMessage, "to" | "cc">) {
  const t = useTranslate();
  const [isWhole, setWhole] = useState(false);
  const count = to.length + cc.length;
  // To and copies count together: 7 and 4 make 11 and are shortened, while exactly 10 are not.
  const isShort = count > mostShown && !isWhole;
  return (
    <div className={isShort ? "mail-card-recipients short" : "mail-card-recipients"}>
      <p>{`${t("받는 사람:")} ${to.map(writeAddress).join(", ")}`}</p>
      {cc.length > 0 && <p>{`${t("참조:")} ${cc.map(({ email }) => email).join(", ")}`}</p>}
      {isShort && (
        <Button kind="quiet" small onClick={() => setWhole(true)}>
          {t(`${count}명 모두 보기`, `Show all ${count} people`)}
        </Button>
      )}
    </div>
  );
}
