/** Empty space between two blocks, in rem. */
export function Spacer({ height = 1 }: { height?: number }) {
  return <div style={{ blockSize: `${height}rem` }} />;
}
