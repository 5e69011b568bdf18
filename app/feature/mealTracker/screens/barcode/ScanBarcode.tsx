export { Unbuilt as ScanBarcode } from '@/feature/mealTracker/screens/Unbuilt';
