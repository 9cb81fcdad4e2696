/*
 * Fills the mailboxes of two people when the local server is seeded, and any account that is
 * linked later. Each account is linked first and then handed to fill, which writes the given
 * letters and after them random everyday mails, going back in time all the while. The main work
 * account also gets one very long thread and a few past sendings. Both are added after fill, so
 * its last step, which marks old mails, doesn't touch them.
 */
import { randomUUID } from "node:crypto";
import type { Company, Person } from "../../core/company";
import { Chance } from "../../seed/chance";
import { OfficeClock } from "../../seed/office-clock";
import { fillIn } from "../../seed/words";
import { type LinkedAccount, linkAccount, mailServerRefuses } from "../mailbox";
import { createMail } from "../new-mail";
import { everydayMails, footballLines, type Letter, privateLetters, workLetters } from "./letters";
import { seedSendings } from "./sendings";
import { writeLetter } from "./write-letter";

/**
 * Keys of nine colleagues. Each mail of the thread comes from one of them, has the other eight in
 * copy and goes to the owner of the account, who writes none of them.
 */
const footballTeam = ["minjun", "jiho", "siwoo", "daniel", "woojin", "taeyun", "junseo", "hyunwoo", "bjorn"];
const footballMails = 214;
/** Of mails that are older than this, the server has yet to copy the bodies. */
const copiedMs = 20 * 86_400_000;

/** Fills an account with these conversations, the latest first, and with everyday mails from the time before. */
function fill(company: Company, account: LinkedAccount, letters: readonly Letter[], everyday: number): void {
  // One clock serves letters and everyday mails alike, so each conversation ends before the one
  // written ahead of it.
  const clock = new OfficeClock(Date.now());
  // The number comes from the address, not from the time, so it is the same at every start. Two
  // addresses of equal length give the same number.
  const chance = new Chance(account.email.length);
  const write = (letter: Letter) => {
    writeLetter(company, account, letter, Date.parse(clock.back(chance.between(8, 180))));
  };
  // Has to come before the loop: what is written first gets the latest dates.
  letters.forEach(write);
  for (let count = 0; count < everyday; count++) {
    const [from, subject, text] = chance.pick(everydayMails);
    const chosen = new Map<string, string>();
    const [filledSubject, filledText] = [subject, text].map((one) => fillIn(one, chance, chosen));
    write({
      from,
      subject: filledSubject ?? "",
      mails: [filledText ?? "", ...(chance.next() < 0.2 ? ["me: 확인했습니다. 감사합니다!"] : [])],
      unread: count < 40 && chance.next() < 0.15 ? 1 : 0,
    });
  }
  // Both sides are ISO strings in UTC, so comparing them as text compares the times.
  const copiedFrom = new Date(Date.now() - copiedMs).toISOString();
  for (const mail of account.mails) if (mail.date < copiedFrom) mail.waits = 2;
}

/** A conversation as long as they get when everybody answers to all. */
function writeFootballThread(company: Company, account: LinkedAccount): void {
  const clock = new OfficeClock(Date.now() - 3_600_000);
  const chance = new Chance(11);
  const team = footballTeam.map((key) => company.personNamed(key));
  const addresses = team.map(({ displayName: name, email }) => ({ name, email }));
  const threadId = randomUUID();
  for (let count = 0; count < footballMails; count++) {
    const from = chance.pick(addresses);
    const mail = createMail(
      {
        from,
        to: [{ name: account.owner.displayName, email: account.email }],
        cc: addresses.filter((one) => one !== from),
        subject: "Re: [풋살 모임] 이번 주 목요일 저녁 어떠세요?",
        text: chance.pick(footballLines),
        date: clock.back(chance.between(5, 80)),
        threadId,
      },
      "INBOX",
    );
    // The loop starts with the latest mail, so the four newest, counts 0 to 3, are unread.
    account.mails.push({ ...mail, read: count > 3 });
  }
}

function linkReady(
  company: Company,
  owner: Person,
  account: Pick<LinkedAccount, "provider" | "email" | "name">,
): LinkedAccount {
  // These two come after the spread, so they hold whatever the account brings along.
  return linkAccount(owner, { ...account, status: "ready", syncedAt: company.now() });
}

/** The first person has every kind of account, the second one that works, and the others none yet. */
export function seedMail(company: Company): void {
  const seoyeon = company.personNamed("김서연");
  const work = linkReady(company, seoyeon, { provider: "imap", email: seoyeon.email, name: "해온 업무" });
  fill(company, work, workLetters, 320);
  writeFootballThread(company, work);
  seedSendings(work);
  const home = linkReady(company, seoyeon, {
    provider: "google",
    email: "seoyeon.kim@gmail.example",
    name: "seoyeon.kim@gmail.example",
  });
  fill(company, home, privateLetters, 0);
  // Linked directly, because linkReady would set the status to "ready".
  const shared = linkAccount(seoyeon, {
    provider: "imap",
    email: "partners@haeon.example",
    name: "파트너십 공용",
    status: "error",
    fault: mailServerRefuses(
      "메일 서버에 로그인하지 못했습니다. 비밀번호가 바뀌었는지 확인하세요.",
      "The mail server refused the sign-in. Check whether the password has changed.",
    ),
  });
  fill(company, shared, workLetters.slice(-3), 4);
  const alumni = linkAccount(seoyeon, {
    provider: "imap",
    email: "seoyeon.kim.class-of-2014@alumni.hangang-university.example",
    name: "한강대 동문회",
    status: "paused",
  });
  fill(company, alumni, [], 6);

  const minjun = company.personNamed("박민준");
  fill(company, linkReady(company, minjun, { provider: "imap", email: minjun.email, name: "업무" }), [], 30);
}

/** What the server finds when it first connects with an account. */
export function fillNewAccount(company: Company, account: LinkedAccount): void {
  // Indexes 4 to 7 of the work letters, followed by eight everyday mails.
  fill(company, account, account.provider === "google" ? privateLetters : workLetters.slice(4, 8), 8);
}
