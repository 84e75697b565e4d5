export default async function serveProgram() {}
