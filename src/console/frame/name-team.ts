import type { Organization } from "../../contracts/people";

/** What a team is called; its address tells it from another one of the same name. */
export function nameTeam({ id, name, slug }: Organization, all: readonly Organization[]): string {
  return all.some((one) => one.name === name && one.id !== id) ? `${name} (${slug})` : name;
}
