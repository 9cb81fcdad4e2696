import { useEffect, useState } from "react";

/** A picture that the person has picked and that is still on this device only. */
export function LocalImage({ file }: { file: File }) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    const ownUrl = URL.createObjectURL(file);
    setUrl(ownUrl);
    return () => URL.revokeObjectURL(ownUrl);
  }, [file]);
  // What only calls itself a picture leaves its place empty.
  const giveUp = () => setUrl((now) => (now === url ? undefined : now));
  return url && <img src={url} alt="" decoding="async" onError={giveUp} />;
}
