/** Starts a service on its port, and names both when the port is taken. */
export async function claimPort<T>(
  port: number,
  name: string,
  start: (port: number) => Promise<T>,
): Promise<T> {
  try {
    return await start(port);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    throw new Error(`Port ${port}, for the ${name}, is taken. SERVICES_PORT chooses other ports.`);
  }
}
