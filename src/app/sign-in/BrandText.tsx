/** The site's own words on its public pages. */
export function BrandText({ text }: { text: string }) {
  return <div className="message-text">{text}</div>;
}
