import { ai } from "./ai/subsystem";
import { calls } from "./calls/subsystem";
import { console } from "./console/subsystem";
import { conversation } from "./conversation/subsystem";
import type { Subsystem } from "./core/subsystem";
import { directory } from "./directory/subsystem";
import { documents } from "./documents/subsystem";
import { games } from "./games/subsystem";
import { tankBattle } from "./games/tank-battle/subsystem";
import { mail } from "./mail/subsystem";
import { mobile } from "./mobile/subsystem";
import { people } from "./people/subsystem";
import { polls } from "./polls/subsystem";
import { search } from "./search/subsystem";
import { signIn } from "./sign-in/subsystem";
import { site } from "./site/subsystem";
import { slashCommands } from "./slash-commands/subsystem";
import { teams } from "./teams/subsystem";

/** Everything that the server can do, in the order in which a new company is seeded. */
export const subsystems: readonly Subsystem[] = [
  people,
  site,
  teams,
  signIn,
  directory,
  conversation,
  slashCommands,
  polls,
  documents,
  search,
  calls,
  mail,
  games,
  tankBattle,
  ai,
  console,
  mobile,
];
