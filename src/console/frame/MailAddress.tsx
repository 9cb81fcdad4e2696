/** An address that goes on below with its domain where a column is too narrow for all of it. */
export function MailAddress({ children: address }: { children: string | null }) {
  const [, person, domain] = /^(.+)(@.+)$/.exec(address ?? "") ?? [];
  if (domain === undefined) return address;
  return (
    <>
      {person}
      <wbr />
      {domain}
    </>
  );
}
