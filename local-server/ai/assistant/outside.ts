/*
 * Searches a person's connected drives and mailboxes for passages that share a term with the
 * question, and shapes each hit as a source that an answer can cite. Fixed drive and mail
 * documents are matched first, then the live mailbox, and hits with the same title are merged at
 * the end. A source is read only if the request names it, and a connector must also be connected
 * at that moment.
 */
import type { AssistantQuestionRequest } from "../../../src/contracts/ai/assistant";
import type { ExternalConnectorKind } from "../../../src/contracts/ai/connectors";
import type { Person } from "../../core/company";
import { contains, distinctBy } from "../../core/lists";
import { mailboxOf } from "../../mail/mailbox";
import { connectorsOf } from "../connectors";
import { type FoundDocument, findTerms } from "./answer";

/** What stands in the drives and mailboxes that people have connected. */
const documents: readonly { connector: ExternalConnectorKind; title: string; text: string }[] = [
  {
    connector: "google_drive",
    title: "2.4 출시 계획",
    text: "2.4 출시는 목요일 오후 2시에 시작하고, 되돌릴 기준은 오류율 0.5%입니다.",
  },
  {
    connector: "google_drive",
    title: "하반기 채용 계획",
    text: "채용은 프런트엔드 2명, 데이터 1명, 영업 1명으로 진행합니다.",
  },
  {
    connector: "gmail",
    title: "워크숍 숙소 예약 확인",
    text: "속초 워크숍 숙소는 객실 12개, 2박으로 예약되었습니다.",
  },
];

type Evidence = Pick<AssistantQuestionRequest, "question" | "externalSources" | "personalSources">;

/** What the person's own accounts say about a question. Mails open at the client's own address. */
export function findOutside(
  person: Person,
  { question, externalSources, personalSources }: Evidence,
  clientUrl: string,
): FoundDocument[] {
  // Without any term `fits` is false for every text, so such a question finds nothing here.
  const terms = findTerms(question);
  const fits = (text: string) => terms.some((term) => contains(text, term));
  // A page may not know yet what was disconnected on another device.
  const connectors = connectorsOf(person)
    .filter(({ connection }) => connection.connected && externalSources.includes(connection.connector))
    .map(({ connection }) => connection.connector);
  const external = documents
    .filter(({ connector, title, text }) => connectors.includes(connector) && fits(`${title} ${text}`))
    .map(({ connector, title, text }): FoundDocument => {
      // The index comes from the whole list, not the filtered one, so an id stays the same
      // whatever else matches: the workshop booking is `gmail-2` even as the only hit.
      const documentId = `${connector}-${documents.findIndex((one) => one.title === title)}`;
      const webUrl = `https://files.haeon.example/${documentId}`;
      const place = { mimeType: "text/plain", locationLabel: "" };
      return {
        title,
        excerpt: text,
        source: { kind: "external_document", documentId, connector, title, webUrl, ...place },
      };
    });
  // The last two matching mails of each account are kept, so two accounts give at most four.
  const accounts = personalSources.includes("mail") ? mailboxOf(person).accounts : [];
  const mails = accounts.flatMap(({ id: accountId, provider, mails: all }) =>
    all
      .filter(({ subject, text }) => fits(`${subject} ${text}`))
      .slice(-2)
      .map(({ id, subject: title, text }): FoundDocument => {
        // An empty `clientUrl` leaves a path that starts at `/mail`, which works within the client
        // itself.
        const webUrl = `${clientUrl}/mail?${new URLSearchParams({ account: accountId, message: id })}`;
        const source = { kind: "personal", service: "mail", id, accountId, provider, title, webUrl } as const;
        return { title, excerpt: text, source };
      }),
  );
  return distinctBy([...external, ...mails], ({ title }) => title);
}
