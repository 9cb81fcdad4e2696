import "./MailText.css";

/** Up to 5,000 letters each, of whole lines where there are any. */
const parts = /.{1,5000}$|.{0,4999}\n|.{1,5000}/gsu;

/** A mail as bare text. However long it is, browsers lay out only the parts in sight. */
export function MailText({ text }: { text: string }) {
  return (
    <div className="mail-text">
      {text.match(parts)?.map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text never change places
        <p key={index}>{part}</p>
      ))}
    </div>
  );
}
