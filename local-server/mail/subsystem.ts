import * as z from "zod/mini";
import { oneOf } from "../../src/contracts/fields";
import { MailAddress } from "../../src/contracts/mail";
import { deed, type Subsystem } from "../core/subsystem";
import { accountRoutes } from "./accounts";
import { assistantRoutes } from "./assistant";
import { deliver } from "./delivery";
import { googleRoutes } from "./google";
import { mailboxOf } from "./mailbox";
import { createPicture } from "./new-mail";
import { operationRoutes } from "./operations";
import { readingRoutes } from "./reading";
import { searchRoutes } from "./search";
import { seedMail } from "./seed/seed";
import { writingRoutes } from "./writing";

/** The mailboxes that people have linked, with the mail servers behind them. */
export const mail: Subsystem = {
  routes: [
    ...accountRoutes,
    ...googleRoutes,
    ...readingRoutes,
    ...searchRoutes,
    ...operationRoutes,
    ...writingRoutes,
    ...assistantRoutes,
  ],
  seed: seedMail,
  deeds: {
    /**
     * Writes a mail to the address of an account that somebody has linked; `from` lets a stranger write, `pictures` are part
     * of the text.
     */
    mail: deed(
      z.object({
        to: z.string(),
        subject: z.string(),
        text: z._default(z.string(), ""),
        html: z.optional(z.string()),
        from: z.optional(MailAddress),
        pictures: z._default(z.array(z.string()), []),
      }),
      (company, { displayName: name, email }, { to, from = { name, email }, pictures, ...mail }) =>
        deliver(company, {
          ...mail,
          from,
          to: [{ name: "", email: to }],
          date: company.now(),
          attachments: pictures.map(createPicture),
        }),
    ),
    /** Has the mail server refuse the next change of this person's, or say nothing of how it ended. */
    loseMailChange: deed(
      z.object({ outcome: z._default(oneOf(["failed", "uncertain"]), "failed") }),
      (_, person, { outcome }) => mailboxOf(person).mishaps.push(outcome),
    ),
  },
};
